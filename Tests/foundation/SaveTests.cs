using System.Diagnostics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class SaveTests : WorldTest
{
    static string GetPath(string name) => Path.Combine(LocalSaveManager.DataPath, $"{LoginData.Instance.playerID}", name);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_record_is_restored_only_for_its_player_and_type(bool asJson)
    {
        LocalSaveManager saveManager = LocalSaveManager.Instance;
        LoginData.Instance.playerID = 1001;
        Assert.True(saveManager.Save("round", SaverState.Create(7), isSerializationJson: asJson));
        Assert.True(saveManager.Load<SaverState>("round", isSerializationJson: asJson)!.IsIntact);

        LoginData.Instance.playerID = 1002;
        Assert.False(saveManager.Contains("round"));
        LoginData.Instance.playerID = 1001;
        Assert.Null(saveManager.Load<SaverState>("round", isSerializationJson: !asJson));
        Assert.False(saveManager.Delete("round"));
    }

    [Fact]
    public void A_damaged_save_is_set_aside_for_the_previous_one()
    {
        LocalSaveManager saveManager = LocalSaveManager.Instance;
        saveManager.Save("round", SaverState.Create(1));
        saveManager.Save("round", SaverState.Create(2));
        byte[] bytes = File.ReadAllBytes(GetPath("round"));
        bytes[bytes.Length / 2] ^= 1;
        File.WriteAllBytes(GetPath("round"), bytes);

        Assert.Equal(1, saveManager.Load<SaverState>("round")!.number);
        Assert.True(File.Exists(GetPath("round.damaged")));
        File.WriteAllBytes(GetPath("round.last"), bytes[..^5]);
        Assert.Null(saveManager.Load<SaverState>("round"));
    }

    [Fact]
    public void The_newest_state_counts_even_while_its_file_is_blocked()
    {
        LocalSaveManager saveManager = LocalSaveManager.Instance;
        saveManager.Save("round", SaverState.Create(1));
        File.Delete(GetPath("round"));
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(GetPath("round")).FullName, "held"), "");

        for (int number = 2; number < 4; number++)
        {
            Assert.True(saveManager.Save("round", SaverState.Create(number)));
            Assert.Equal(number, saveManager.Load<SaverState>("round")!.number);
        }
        Assert.True(saveManager.Delete("round"));
    }

    [Fact]
    public void The_newest_state_counts_even_if_it_is_briefly_locked_while_read()
    {
        var file = new SaveFile(Path.Combine(AppFolders.Data, "state"));
        for (byte number = 1; number < 3; number++) file.Write([number]);
        int attempts = 0;
        Assert.Equal([2], file.Read(bytes => attempts++ == 0 ? throw new IOException() : bytes)!);
    }

    [Fact]
    public void Undoing_an_unwritten_state_keeps_the_other_states()
    {
        LocalSaveManager saveManager = LocalSaveManager.Instance;
        saveManager.Save("round", SaverState.Create(1));
        string obstacle = Directory.CreateDirectory($"{GetPath("round")}.new.{Environment.ProcessId}.new").FullName;
        for (int attempts = 0; attempts < 2; attempts++)
        {
            Assert.Equal(attempts == 1, saveManager.Save("round", SaverState.Create(2)));
            saveManager.UndoLastSave("round");
            Assert.Equal(1, saveManager.Load<SaverState>("round")!.number);
            if (attempts == 0) Directory.Delete(obstacle);
        }
    }

    [Fact]
    public void A_save_after_one_without_room_for_the_key_is_readable_after_a_restart()
    {
        string obstacle = Directory.CreateDirectory(Path.Combine(LocalSaveManager.DataPath, $"key.{Environment.ProcessId}.new")).FullName;
        Assert.False(LocalSaveManager.Instance.Save("round", SaverState.Create(1)));
        Directory.Delete(obstacle);
        Assert.True(LocalSaveManager.Instance.Save("round", SaverState.Create(2)));
        Assert.Equal(2, LoadState(AppFolders.Data)?.number);
    }

    [Fact]
    public void A_damaged_key_does_not_cost_the_saves()
    {
        LocalSaveManager.Instance.Save("round", SaverState.Create(1));
        File.WriteAllText(Path.Combine(LocalSaveManager.DataPath, "key"), "");
        Assert.Equal(1, LoadState(AppFolders.Data)?.number);
    }

    [Fact]
    public void A_failed_write_leaves_no_partial_file_behind()
    {
        string photoPath = Path.Combine(Directory.CreateDirectory(Path.Combine(AppFolders.Data, "photos")).FullName, "photo");
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(photoPath).FullName, "held"), "");
        Assert.ThrowsAny<Exception>(() => AtomicFile.Write(photoPath, new byte[1000]));
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(photoPath)!));
    }

    /// <summary>Virus scanners open every file that has just been written.</summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(int.MaxValue, false)]
    public void A_briefly_locked_file_is_still_changed(int failures, bool succeeds)
    {
        int attempts = 0;
        void ChangeFile()
        {
            if (attempts++ < failures) throw new UnauthorizedAccessException();
        }
        if (succeeds) LockedFiles.Retry(ChangeFile);
        else Assert.Throws<UnauthorizedAccessException>(() => LockedFiles.Retry(ChangeFile));
    }

    [Fact]
    public void Files_attached_to_a_report_are_readable_on_another_device()
    {
        LocalSaveManager.Instance.Save("round", SaverState.Create(7));
        string otherFolder = Path.Combine(AppFolders.Data, "there");
        foreach (string file in LocalSaveManager.GetFilePaths("round").Where(File.Exists))
        {
            string copy = Path.Combine(otherFolder, Path.GetRelativePath(AppFolders.Data, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        Assert.True(LoadState(otherFolder)!.IsIntact);
    }

    /// <summary>Four players save at the same time, and each of their programs is killed 25 times while it does so.</summary>
    [Fact]
    public async Task A_program_killed_while_saving_leaves_a_complete_state()
    {
        await Parallel.ForEachAsync(Enumerable.Range(0, 4), async (player, _) =>
        {
            string folder = Path.Combine(AppFolders.Data, $"{player}");
            int lastSavedNumber = 0;
            for (int i = 0; i < 25; i++)
            {
                using Process saver = StartSaver(folder, lastSavedNumber + 1);
                lastSavedNumber = int.Parse(await saver.StandardOutput.ReadLineAsync(CancellationToken.None)
                    ?? throw new InvalidOperationException("It can't save."));
                await Task.Delay(i % 7);
                saver.Kill();
                while (await saver.StandardOutput.ReadLineAsync(CancellationToken.None) is { } line)
                    if (line != "") lastSavedNumber = int.Parse(line);
                await saver.WaitForExitAsync(CancellationToken.None);

                SaverState? state = LoadState(folder);
                Assert.NotNull(state);
                Assert.True(state.IsIntact && state.number >= lastSavedNumber, $"{state.number} after {lastSavedNumber}");
                lastSavedNumber = state.number;
            }
        });
    }

    static readonly Lock LoadLock = new();

    static SaverState? LoadState(string folder)
    {
        lock (LoadLock)
        {
            string previousFolder = AppFolders.Data;
            AppFolders.Data = folder;
            LocalSaveManager.Delete();
            SaverState? state = LocalSaveManager.Instance.Load<SaverState>("round");
            AppFolders.Data = previousFolder;
            return state;
        }
    }

    static Process StartSaver(string folder, int number)
    {
        string tests = AppContext.BaseDirectory + "Tests";
        string[] arguments =
        [
            "exec", "--runtimeconfig", tests + ".runtimeconfig.json", "--depsfile", tests + ".deps.json",
            AppContext.BaseDirectory + "Saver.dll", folder, $"{number}",
        ];
        return Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
    }
}
