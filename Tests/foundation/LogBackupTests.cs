using Engine;

namespace Plumefrolic.Tests;

public sealed class LogBackupTests : WorldTest
{
    [Fact]
    public void The_logs_of_the_last_thirty_games_are_kept()
    {
        string folder = Path.Combine(AppFolders.Data, "LogBackup");
        Directory.CreateDirectory(folder);
        for (int day = 1; day <= 30; day++) File.WriteAllText(Path.Combine(folder, $"log_200001{day:00}_120000.txt"), $"{day}");
        LogBackupManager.Save("today");
        string[] files = LogBackupManager.Files;
        Assert.Equal((30, "today", "2"), (files.Length, File.ReadAllText(files[0]), File.ReadAllText(files[^1])));
    }
}
