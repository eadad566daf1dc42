namespace Plumefrolic;

/// <summary>
/// What stands in a letter: the words of its kind, or else its own. A friend's gift has the line that came with it as its title.
/// </summary>
readonly record struct MailWords(string Category, string Title, string Message)
{
    public static MailWords Of(MAIL_INFO mail)
    {
        string own = Plain(mail.subtitle.Text());
        if (Mails.GetMailMessage(mail.contentId) is not { } text) return new MailWords("", own, Plain(mail.subContents.Text()));
        string title = MailManager.isFriendShipMail(mail) && own != "" ? own : CTextData.GetText(text.title);
        return new MailWords(CTextData.GetText(text.category), title, CTextData.GetText(text.message));
    }

    /// <summary>Written by somebody: it may not colour or enlarge anything.</summary>
    static string Plain(string text) => text.Replace('<', '‹').Replace('>', '›');
}
