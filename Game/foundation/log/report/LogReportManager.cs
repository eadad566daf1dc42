using System.Collections;
using System.Net.Mail;
using System.Runtime.InteropServices;

namespace Plumefrolic;

/// <summary>Offers the player to mail a report after an unexplained problem, with a screenshot and the related files.</summary>
public sealed class LogReportManager : SingletonMono<LogReportManager>
{
    const string TableName = "LogReport_Table_data";
    const string SCREENSHOT_NAME = "screenshot";
    const string mailtitleheader = "User Report";

    /// <summary>Real seconds after which the player no longer has to wait. The mail may still be sent.</summary>
    const double SEND_TIMEOUT = 20;

    LogReport? m_sData;
    string m_sText = "";
    string[] attachedFiles = [];
    Action? m_sPopupCallback;
    Task? mailTask;
    double sendstarttime;

    /// <summary>Set once the player no longer waits for the mail.</summary>
    bool hasTimedOut;

    static string ScreenshotFile => Path.Combine(AppFolders.Data, SCREENSHOT_NAME + ".jpg");

    /// <summary>Whether the offered report contains more than text.</summary>
    public bool HasAttachments => m_sData is { screenshot: true } or { file: true };

    /// <summary>
    /// Read only when a problem occurs, because newer tables, which decide what is wanted, arrive after the game has started.
    /// </summary>
    public static LogReport? GetLogReport(LOGREPORT_TYPE type) =>
        BinaryParser.StartLoadData<LogReport>(TableName).Find(row => row.id == type);

    /// <summary>Asks the player if this type of report is wanted and can be sent.</summary>
    public void ShowLogReportPopup(LOGREPORT_TYPE type, string text, params string[] filePaths)
    {
        LogManager.LogForceError($"Report: {type}, {text}, {string.Join(", ", filePaths)}");
        if (ReportMailAccount.FromEnvironment() is null || GetLogReport(type) is not { enable: true } row) return;
        (m_sData, m_sText, attachedFiles) = (row, text, filePaths);
        PictureFiles.Delete(ScreenshotFile); // left over from an earlier report
        StartRoutine(ShowQuestion(row.screenshot));
    }

    /// <summary>Takes the screenshot before the question appears, so that it shows what the player saw.</summary>
    static IEnumerator ShowQuestion(bool needsScreenshot)
    {
        if (needsScreenshot)
            Screenshot.RequestScreen(static screen => PictureFiles.Write(ScreenshotFile, screen.ToJpeg(Screen.Size.X / Screen.Size.Y)));
        yield return Wait.FrameEnd;
        UIWindowManager.Instance?.ShowLogReportPopup();
    }

    /// <param name="onFinished">Called once, when the mail is sent, has failed or takes too long.</param>
    public void SendMail(Action onFinished)
    {
        if (m_sData is not { } row || ReportMailAccount.FromEnvironment() is not { } account)
        {
            onFinished();
            return;
        }
        (m_sPopupCallback, sendstarttime, hasTimedOut) = (onFinished, Clock.RealTime, false);
        mailTask = Send(account, row);
    }

    /// <summary>Async, so that errors in the account's settings end up in the task like all others.</summary>
    async Task Send(ReportMailAccount account, LogReport row) => await account.Send(CreateMail(account, row)).ConfigureAwait(false);

    internal MailMessage CreateMail(ReportMailAccount account, LogReport row)
    {
        string team = Login.teamName;
        MailMessage mail = account.CreateMail($"{mailtitleheader} / {team} / {row.id} / {Clock.Now}", CreateBody(team));
        foreach (string file in attachedFiles.Prepend(ScreenshotFile))
        {
            bool isWanted = file == ScreenshotFile ? row.screenshot : row.file;
            if (isWanted && File.Exists(file)) Attach(mail, file);
        }
        return mail;
    }

    /// <summary>If a file can't be attached, the report is sent without it.</summary>
    static void Attach(MailMessage mail, string file)
    {
        try
        {
            mail.Attachments.Add(new Attachment(new MemoryStream(File.ReadAllBytes(file)), Path.GetFileName(file)));
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            LogManager.LogForceError($"{file} can't be attached: {exception.Message}");
        }
    }

    string CreateBody(string team)
    {
        (string Label, string Value)[] entries =
        [
            ("OS", $"{RuntimeInformation.OSDescription}, {RuntimeInformation.OSArchitecture}"),
            ("VERSION", $"{LoginData.GetAppVersion()}, {LoginData.GetContentVersion()}"),
            ("SERVER", CUtil.GetServerString()),
            ("GRAPHIC", Window.Current is null ? "none" : Window.GraphicsVersion),
            ("ID", team),
            ("MESSAGE", m_sText),
        ];
        string newLine = Environment.NewLine;
        return string.Concat(entries.Select(entry => $"{entry.Label} : {newLine}{entry.Value}{newLine}{newLine}"));
    }

    protected override void OnFrame()
    {
        if (mailTask is null) return;
        double seconds = Clock.RealTime - sendstarttime;
        if (!mailTask.IsCompleted && (hasTimedOut || seconds <= SEND_TIMEOUT)) return;
        string outcome = mailTask.IsCompletedSuccessfully ? "sent" : mailTask.Exception?.InnerException?.Message ?? "still being sent";
        Log.Info($"The report is {outcome} after {seconds:0.0} s.");
        bool hadTimedOut = hasTimedOut;
        hasTimedOut = !mailTask.IsCompleted;
        if (!hasTimedOut) mailTask = null;
        if (!hadTimedOut) m_sPopupCallback?.Invoke();
    }
}
