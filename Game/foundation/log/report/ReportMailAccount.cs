using System.Net;
using System.Net.Mail;

namespace Plumefrolic;

/// <summary>
/// The account from which players' reports are mailed. It comes from the environment, so that neither the program nor its settings hold the
/// password.
/// </summary>
sealed record ReportMailAccount(string Server, string Sender, string Password, string Recipient)
{
    const int SmtpPort = 587;

    /// <summary>Null where reports can't be sent.</summary>
    public static ReportMailAccount? FromEnvironment()
    {
        string?[] values = [.. new[] { "SERVER", "SENDER", "PASSWORD", "RECIPIENT" }
            .Select(name => Environment.GetEnvironmentVariable("PLUMEFROLIC_REPORT_" + name))];
        return values.Any(string.IsNullOrEmpty) ? null : new ReportMailAccount(values[0]!, values[1]!, values[2]!, values[3]!);
    }

    public MailMessage CreateMail(string subject, string body) =>
        new(new MailAddress(Sender, "Q4"), new MailAddress(Recipient)) { Subject = subject, Body = body };

    public async Task Send(MailMessage mail)
    {
        using (mail)
        {
            using var client = new SmtpClient(Server, SmtpPort) { EnableSsl = true, Credentials = new NetworkCredential(Sender, Password) };
            await client.SendMailAsync(mail).ConfigureAwait(false);
        }
    }
}
