using System.Diagnostics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class SaveTests : WorldTest
{
    static string PathOf(string name) => Path.Combine(LocalSaveManager.DataPath, $"{LoginData.Instance.playerID}", name);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_record_is_restored_only_for_its_player_and_type(bool json)
    {
        LocalSaveManager saves = LocalSaveManager.Instance;
        LoginData.Instance.playerID = 1001;
        Assert.True(saves.Save("round", SaverState.Of(7), isSerializationJson: json));
        Assert.True(saves.Load<SaverState>("round", isSerializationJson: json)!.IsWhole);

        LoginData.Instance.playerID = 1002;
        Assert.False(saves.Contains("round"));
        LoginData.Instance.playerID = 1001;
        Assert.Null(saves.Load<SaverState>("round", isSerializationJson: !json));
        Assert.False(saves.Delete("round"));
    }

    [Fact]
    public void A_damaged_save_is_set_aside_for_the_previous_one()
    {
        LocalSaveManager saves = LocalSaveManager.Instance;
        saves.Save("round", SaverState.Of(1));
        saves.Save("round", SaverState.Of(2));
        byte[] bytes = File.ReadAllBytes(PathOf("round"));
        bytes[bytes.Length / 2] ^= 1;
        File.WriteAllBytes(PathOf("round"), bytes);

        Assert.Equal(1, saves.Load<SaverState>("round")!.number);
        Assert.True(File.Exists(PathOf("round.damaged")));
        File.WriteAllBytes(PathOf("round.last"), bytes[..^5]);
        Assert.Null(saves.Load<SaverState>("round"));
    }

    [Fact]
    public void The_newest_state_counts_even_while_its_file_is_blocked()
    {
        LocalSaveManager saves = LocalSaveManager.Instance;
        saves.Save("round", SaverState.Of(1));
        File.Delete(PathOf("round"));
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(PathOf("round")).FullName, "held"), "");

        for (int number = 2; number < 4; number++)
        {
            Assert.True(saves.Save("round", SaverState.Of(number)));
            Assert.Equal(number, saves.Load<SaverState>("round")!.number);
        }
        Assert.True(saves.Delete("round"));
    }

    [Fact]
    public void The_newest_state_counts_even_if_it_is_briefly_locked_while_read()
    {
        var file = new SaveFile(Path.Combine(AppFolders.Data, "state"));
        for (byte number = 1; number < 3; number++) file.Write([number]);
        int tries = 0;
        Assert.Equal([2], file.Read(bytes => tries++ == 0 ? throw new IOException() : bytes)!);
    }

    [Fact]
    public void Undoing_an_unwritten_state_keeps_the_other_states()
    {
        LocalSaveManager saves = LocalSaveManager.Instance;
        saves.Save("round", SaverState.Of(1));
        string blocked = Directory.CreateDirectory($"{PathOf("round")}.new.{Environment.ProcessId}.new").FullName;
        for (int tries = 0; tries < 2; tries++)
        {
            Assert.Equal(tries == 1, saves.Save("round", SaverState.Of(2)));
            saves.UndoLastSave("round");
            Assert.Equal(1, saves.Load<SaverState>("round")!.number);
            if (tries == 0) Directory.Delete(blocked);
        }
    }

    [Fact]
    public void A_save_after_one_without_room_for_the_key_is_readable_after_a_restart()
    {
        string blocked = Directory.CreateDirectory(Path.Combine(LocalSaveManager.DataPath, $"key.{Environment.ProcessId}.new")).FullName;
        Assert.False(LocalSaveManager.Instance.Save("round", SaverState.Of(1)));
        Directory.Delete(blocked);
        Assert.True(LocalSaveManager.Instance.Save("round", SaverState.Of(2)));
        Assert.Equal(2, Read(AppFolders.Data)?.number);
    }

    [Fact]
    public void A_failed_write_leaves_no_partial_file_behind()
    {
        string place = Path.Combine(Directory.CreateDirectory(Path.Combine(AppFolders.Data, "photos")).FullName, "photo");
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(place).FullName, "held"), "");
        Assert.ThrowsAny<Exception>(() => AtomicFile.Write(place, new byte[1000]));
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(place)!));
    }

    /// <summary>Virus scanners open every file that has just been written.</summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(int.MaxValue, false)]
    public void A_briefly_locked_file_is_still_changed(int failures, bool succeeds)
    {
        int tries = 0;
        void Change()
        {
            if (tries++ < failures) throw new UnauthorizedAccessException();
        }
        if (succeeds) LockedFiles.Try(Change);
        else Assert.Throws<UnauthorizedAccessException>(() => LockedFiles.Try(Change));
    }

    [Fact]
    public void Files_attached_to_a_report_are_readable_on_another_device()
    {
        LocalSaveManager.Instance.Save("round", SaverState.Of(7));
        string there = Path.Combine(AppFolders.Data, "there");
        foreach (string file in LocalSaveManager.GetFilePaths("round").Where(File.Exists))
        {
            string copy = Path.Combine(there, Path.GetRelativePath(AppFolders.Data, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        Assert.True(Read(there)!.IsWhole);
    }

    /// <summary>Four players save at the same time, and each of their programs is killed 25 times while it does so.</summary>
    [Fact]
    public async Task A_program_killed_while_saving_leaves_a_complete_state()
    {
        await Parallel.ForEachAsync(Enumerable.Range(0, 4), async (player, _) =>
        {
            string folder = Path.Combine(AppFolders.Data, $"{player}");
            int safe = 0;
            for (int i = 0; i < 25; i++)
            {
                using Process saver = Start(folder, safe + 1);
                safe = int.Parse(await saver.StandardOutput.ReadLineAsync(CancellationToken.None)
                    ?? throw new InvalidOperationException("It can't save."));
                await Task.Delay(i % 7);
                saver.Kill();
                while (await saver.StandardOutput.ReadLineAsync(CancellationToken.None) is { } line)
                    if (line != "") safe = int.Parse(line);
                await saver.WaitForExitAsync(CancellationToken.None);

                SaverState? state = Read(folder);
                Assert.NotNull(state);
                Assert.True(state.IsWhole && state.number >= safe, $"{state.number} after {safe}");
                safe = state.number;
            }
        });
    }

    static readonly Lock OneAtATime = new();

    static SaverState? Read(string folder)
    {
        lock (OneAtATime)
        {
            string home = AppFolders.Data;
            AppFolders.Data = folder;
            LocalSaveManager.Delete();
            SaverState? state = LocalSaveManager.Instance.Load<SaverState>("round");
            AppFolders.Data = home;
            return state;
        }
    }

    static Process Start(string folder, int number)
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
