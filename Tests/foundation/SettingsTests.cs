using Engine;

namespace Plumefrolic.Tests;

public sealed class SettingsTests : WorldTest
{
    static string Folder => AppFolders.Data;

    static Settings OpenSettings() => new(Path.Combine(Folder, "settings.json"));

    [Fact]
    public void Two_games_on_one_machine_keep_each_others_changes()
    {
        Settings first = OpenSettings();
        first.Set("volume", 3);
        first.Set("old", "yes");
        first.Save();
        Settings second = OpenSettings();
        first.Set("volume", 5);
        first.Delete("old");
        first.Save();
        second.Set("language", "ger");
        second.Save();
        Settings reopened = OpenSettings();
        Assert.Equal((5, "ger", false), (reopened.GetInt("volume"), reopened.GetString("language"), reopened.Has("old")));

        File.Delete(Path.Combine(Folder, "settings.json"));
        first.Set("volume", 6);
        first.Set("unit", "m");
        first.Save();
        Assert.Equal((6, "m"), (OpenSettings().GetInt("volume"), OpenSettings().GetString("unit")));
    }

    [Fact]
    public void A_failed_write_is_repeated_next_time()
    {
        Settings settings = OpenSettings();
        settings.Set("volume", 3);
        settings.Save();
        DirectoryInfo obstacle = Directory.CreateDirectory(Path.Combine(Folder, $"settings.json.{Environment.ProcessId}.new"));
        settings.Set("volume", 5);
        settings.Save();
        Assert.Equal(3, OpenSettings().GetInt("volume"));
        obstacle.Delete();
        settings.Set("unit", "m");
        settings.Save();
        Assert.Equal((5, "m"), (OpenSettings().GetInt("volume"), OpenSettings().GetString("unit")));
    }

    [Fact]
    public void A_failed_write_is_retried_in_the_same_scene()
    {
        Settings settings = OpenSettings();
        DirectoryInfo obstacle = Directory.CreateDirectory(Path.Combine(Folder, $"settings.json.{Environment.ProcessId}.new"));
        settings.Set("volume", 5);
        settings.SaveSoon();
        Assert.True(SpinWait.SpinUntil(() => WriteFaults.TakeFaultyFolder() == Folder, TimeSpan.FromSeconds(30)));
        obstacle.Delete();
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Loop.Step(1f);
            settings.SaveSoon();
            return OpenSettings().GetInt("volume") == 5;
        }, TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void A_game_that_cannot_read_the_settings_starts_without_them_and_preserves_them()
    {
        Settings settings = OpenSettings();
        settings.Set("volume", 3);
        settings.Save();
        Settings settingsWithoutFile;
        using (new FileStream(Path.Combine(Folder, "settings.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            settingsWithoutFile = OpenSettings();
        Assert.False(settingsWithoutFile.Has("volume"));
        settingsWithoutFile.Set("unit", "m");
        settingsWithoutFile.Save();
        Assert.Equal((3, "m"), (OpenSettings().GetInt("volume"), OpenSettings().GetString("unit")));
    }

    [Fact]
    public void Damaged_settings_are_restored_from_the_last_start()
    {
        Settings settings = OpenSettings();
        settings.Set("volume", 3);
        settings.Save();
        OpenSettings();
        File.WriteAllText(Path.Combine(Folder, "settings.json"), "{\"vol");
        OpenSettings();
        Assert.Equal(3, OpenSettings().GetInt("volume"));
    }
}
