/** Words that names and notices must not hold. */
export const words: string[] = [
  // Pretended officials.
  '管理员 客服 官方 系统消息 系统公告 运营团队 版主 游戏官网 GM',
  // Trade in accounts, money and help.
  '代练 代充 刷元宝 卖号 收号 外挂 脚本辅助 私服 加微信 加QQ 加群 返利 兼职 贷款 发票 办证',
  '赌博 博彩 彩票 下注 赌场 毒品 冰毒 枪支 色情 裸聊 约炮',
  // Insults.
  '傻逼 煞笔 傻叉 他妈的 操你 草泥马 狗日 王八蛋 婊子 贱人 滚蛋 去死 脑残 畜生 fuck shit bitch asshole',
].flatMap(line => line.split(' '));
