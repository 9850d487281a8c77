/** Lets the engine run without a browser: text is measured with a real canvas, nothing is drawn. */
