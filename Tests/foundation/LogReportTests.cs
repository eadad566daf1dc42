using System.Net.Mail;
using Engine;

namespace Plumefrolic.Tests;

public sealed class LogReportTests : WorldTest
{
    const string Table = """
        ID:LOGREPORT_TYPE,SCREENSHOT:bool,FILE:bool,ENABLE:bool
        SINGLELEAGUE_GIVEUP,true,false,true
        SINGLELEAGUE_FILE,false,true,true
        """;

    readonly PackedContent content = new(("tables/LogReport_Table.csv", Table));
    readonly LogReportManager reports;

    public LogReportTests()
    {
        SetAccount("127.0.0.1");
        AppFolders.Data = Path.GetDirectoryName(content.PackedFolder)!;
        File.WriteAllText(ScreenshotPath, "an earlier picture");
        File.WriteAllText(Path.Combine(AppFolders.Data, "save"), "save");
        reports = new SceneObject("reports").Add<LogReportManager>();
    }

    static string ScreenshotPath => Path.Combine(AppFolders.Data, "screenshot.jpg");

    public override void Dispose()
    {
        SetAccount(null);
        content.Dispose();
        base.Dispose();
    }

    static void SetAccount(string? server)
    {
        foreach (string name in new[] { "SERVER", "SENDER", "PASSWORD", "RECIPIENT" })
            Environment.SetEnvironmentVariable("PLUMEFROLIC_REPORT_" + name,
                server is null ? null : name == "SERVER" ? server : $"{name}@{server}");
    }

    [Theory]
    [InlineData(LOGREPORT_TYPE.SINGLELEAGUE_GIVEUP, "screenshot.jpg")]
    [InlineData(LOGREPORT_TYPE.SINGLELEAGUE_FILE, "save")]
    public void A_report_contains_what_its_kind_demands(LOGREPORT_TYPE type, string attachment)
    {
        reports.ShowLogReportPopup(type, "the ball is gone", Path.Combine(AppFolders.Data, "save"), "", "missing");
        Assert.False(File.Exists(ScreenshotPath)); // the old picture shows something else
        File.WriteAllText(ScreenshotPath, "picture");
        using MailMessage mail = reports.CreateMail(ReportMailAccount.FromEnvironment()!, LogReportManager.GetLogReport(type)!);

        Assert.Equal([attachment], mail.Attachments.Select(file => file.Name));
        Assert.Contains("the ball is gone", mail.Body);
        Assert.Contains(LoginData.GetAppVersion(), mail.Body);
        Assert.Contains($"{type}", mail.Subject);
        Assert.DoesNotContain("PASSWORD", mail.Body);
    }

    [Theory]
    [InlineData("127.0.0.1")]
    [InlineData("no address")]
    public void A_failing_mail_does_not_keep_the_player_waiting(string server)
    {
        SetAccount(server);
        int callbackCount = 0;
        reports.ShowLogReportPopup(LOGREPORT_TYPE.SINGLELEAGUE_FILE, "");
        reports.SendMail(() => callbackCount++);
        for (int i = 0; i < 30; i++)
        {
            Loop.Step(1f);
            Thread.Sleep(1);
        }
        Assert.Equal(1, callbackCount);
    }

    /// <summary>Otherwise, a player with a full disk would be asked after each stroke.</summary>
    [Fact]
    public void A_file_that_cannot_be_saved_is_reported_only_once()
    {
        File.WriteAllText(LocalSaveManager.DataPath, "no folder");
        int reportCount = 0;
        Log.Written += CountReport;
        foreach (string name in new[] { "round", "news", "round", "news" })
            Assert.False(LocalSaveManager.Instance.Save(name, new LogReport()));
        Log.Written -= CountReport;
        Assert.Equal(2, reportCount);

        void CountReport(LogLevel level, string text) => reportCount += text.StartsWith("Report: ", StringComparison.Ordinal) ? 1 : 0;
    }
}
