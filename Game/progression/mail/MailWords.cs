namespace Plumefrolic;

/// <summary>What stands in a letter: the words of its kind, or else its own.</summary>
readonly record struct MailWords(string Category, string Title, string Message)
{
    public static MailWords Of(MAIL_INFO mail) =>
        MailManager.Instance.GetMailMessage(mail.contentId) is { } text && (mail.subtitle.Text() == "" || !MailManager.isFriendShipMail(mail))
            ? new MailWords(CTextData.GetText(text.category), CTextData.GetText(text.title), CTextData.GetText(text.message))
            : new MailWords("", Plain(mail.subtitle.Text()), Plain(mail.subContents.Text()));

    /// <summary>Written by somebody: it may not colour or enlarge anything.</summary>
    static string Plain(string text) => text.Replace('<', '‹').Replace('>', '›');
}
