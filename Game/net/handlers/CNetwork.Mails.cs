/*
 * Keeps the list of letters up to date and books the presents taken from them. Answers and news
 * both change MailManager first and then refresh the mailbox window, if it is open. Presents can
 * also be received without that window, which decides how they are shown.
 */
namespace Plumefrolic;

/// <content>Letters, and the presents in them.</content>
public sealed partial class CNetwork
{
    static MailManager Mails => MailManager.Instance;

    /// <summary>
    /// Null while the window is closed. It is looked up at each use, so a handler sees the current
    /// state.
    /// </summary>
    static UI_Mail? Mailbox => UIWindowManager.Instance?.GetPopup<UI_Mail>();

    /// <param name="mails">Each with what the player chooses, of a letter that holds several things.</param>
    public void GAME_REQ_READ_MAIL(IEnumerable<(long Mail, byte Choice)> mails) => Send(new sGAME_REQ_READ_MAIL
    {
        readMails = [.. mails.Select(static mail => new sGAME_REQ_READ_MAIL._DATA { mailUniqueId = mail.Mail, selectNum = mail.Choice })],
    });

    void OnGameAnsOpenMail(sGAME_ANS_OPEN_MAIL msg)
    {
        if (!Accept(msg)) return;
        Mails.SetServerMails(msg.mailInfo, msg.reloadTime);
        Mailbox?.SetData(refresh: true);
    }

    void OnGameAnsReadMail(sGAME_ANS_READ_MAIL msg)
    {
        if (!Accept(msg)) return;
        foreach (List<ITEM_INFO> present in msg.itemInfo) ItemManager.Instance.setServerRewardInfo(present);
        Mails.RemoveMail(msg.deleteMailUniqueId);
        Inventory.OnChanged?.Invoke();
        Mailbox?.CompleteReceive();
        // The pattern fits just one present with just one item in it. Two presents of one item
        // each, or any present while the mailbox is open, go to the general popup as one flat
        // list.
        if (Mailbox is null && msg.itemInfo is [[var only]]) UIWindowManager.Instance?.ShowPopupWorkShopResult(only);
        else UIWindowManager.Instance?.ShowRewardPopup([.. msg.itemInfo.SelectMany(static present => present)], isMoneyEffect: Mailbox is not null);
        UIWindowManager.Instance?.ShowCostumeRefund();
    }

    void OnGameNotSendMail(sGAME_NOT_SEND_MAIL msg) => TakeMails([msg.mailInfo]);

    void OnGameNotSendMails(sGAME_NOT_SEND_MAILS msg) => TakeMails(msg.mailInfos);

    /// <summary>There may be more than what is told here: the next opening asks.</summary>
    static void TakeMails(List<MAIL_INFO> mails)
    {
        // An empty reload time replaces the one that the last full list set.
        Mails.SetServerMailReloadTime(new DBTIMESTAMP());
        mails.ForEach(Mails.SetServerMailInfo);
        Mails.IsReceiveNewMail = true;
        Mailbox?.SetData(refresh: true);
        if (CSceneMgr.Instance.CurrentScene is SceneDemo) Mails.KeepFresh();
    }
}
