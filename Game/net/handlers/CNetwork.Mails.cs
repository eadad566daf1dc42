namespace Plumefrolic;

/// <content>Letters, and the presents in them.</content>
public sealed partial class CNetwork
{
    /// <param name="selectNum">What the player chooses, of a letter that holds several things.</param>
    public void GAME_REQ_READ_MAIL(long mailUniqueId, byte selectNum) => Send(new sGAME_REQ_READ_MAIL
    {
        readMails = [new sGAME_REQ_READ_MAIL._DATA { mailUniqueId = mailUniqueId, selectNum = selectNum }],
    });

    public void GAME_REQ_READ_MAIL(IEnumerable<long> mails) => Send(new sGAME_REQ_READ_MAIL
    {
        readMails = [.. mails.Select(static mail => new sGAME_REQ_READ_MAIL._DATA { mailUniqueId = mail })],
    });

    void OnGameAnsOpenMail(sGAME_ANS_OPEN_MAIL msg)
    {
        if (!Accept(msg)) return;
        MailManager.Instance.ClearMailInfoDic();
        msg.mailInfo.ForEach(MailManager.Instance.SetServerMailInfo);
    }

    void OnGameAnsReadMail(sGAME_ANS_READ_MAIL msg)
    {
        if (!Accept(msg)) return;
        foreach (List<ITEM_INFO> present in msg.itemInfo) ItemManager.Instance.setServerRewardInfo(present);
        MailManager.Instance.RemoveMail(msg.deleteMailUniqueId);
        Inventory.OnChanged?.Invoke();
        if (msg.itemInfo is [[var only]]) UIWindowManager.Instance?.ShowPopupWorkShopResult(only);
        else UIWindowManager.Instance?.ShowRewardPopup([.. msg.itemInfo.SelectMany(static present => present)]);
    }

    void OnGameNotSendMail(sGAME_NOT_SEND_MAIL msg) => MailManager.Instance.SetServerMailInfo(msg.mailInfo);

    void OnGameNotSendMails(sGAME_NOT_SEND_MAILS msg) => msg.mailInfos.ForEach(MailManager.Instance.SetServerMailInfo);
}
