using System.Diagnostics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class SaveTests : WorldTest
{
    static string PathOf(string name) => Path.Combine(LocalSaveManager.DataPath, $"{LoginData.Instance.playerID}", name);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_record_comes_back_to_its_player_in_its_own_form_only(bool json)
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
    public void A_damaged_save_is_set_aside_and_the_one_before_counts()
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
    public void The_newest_state_counts_even_while_something_holds_its_place()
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
    public void The_newest_state_counts_if_it_is_held_for_a_moment_while_it_is_read()
    {
        var file = new SaveFile(Path.Combine(AppFolders.Data, "state"));
        for (byte number = 1; number < 3; number++) file.Write([number]);
        int tries = 0;
        Assert.Equal([2], file.Read(bytes => tries++ == 0 ? throw new IOException() : bytes)!);
    }

    [Fact]
    public void What_never_reached_the_disk_takes_no_other_state_along_when_it_is_taken_back()
    {
        LocalSaveManager saves = LocalSaveManager.Instance;
        saves.Save("round", SaverState.Of(1));
        string blocked = Directory.CreateDirectory($"{PathOf("round")}.new.{Environment.ProcessId}.new").FullName;
        for (int tries = 0; tries < 2; tries++)
        {
            Assert.Equal(tries == 1, saves.Save("round", SaverState.Of(2)));
            saves.TakeBack("round");
            Assert.Equal(1, saves.Load<SaverState>("round")!.number);
            if (tries == 0) Directory.Delete(blocked);
        }
    }

    [Fact]
    public void A_save_that_follows_one_without_room_for_the_key_can_be_read_after_a_restart()
    {
        string blocked = Directory.CreateDirectory(Path.Combine(LocalSaveManager.DataPath, $"key.{Environment.ProcessId}.new")).FullName;
        Assert.False(LocalSaveManager.Instance.Save("round", SaverState.Of(1)));
        Directory.Delete(blocked);
        Assert.True(LocalSaveManager.Instance.Save("round", SaverState.Of(2)));
        Assert.Equal(2, Read(AppFolders.Data)?.number);
    }

    [Fact]
    public void What_cannot_be_written_leaves_no_half_file_in_the_way_of_others()
    {
        string place = Path.Combine(Directory.CreateDirectory(Path.Combine(AppFolders.Data, "photos")).FullName, "photo");
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(place).FullName, "held"), "");
        Assert.ThrowsAny<Exception>(() => AtomicFile.Write(place, new byte[1000]));
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(place)!));
    }

    /// <summary>Virus scanners look into every file that has just been written.</summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(int.MaxValue, false)]
    public void A_file_that_is_only_held_for_a_moment_is_changed_all_the_same(int failures, bool succeeds)
    {
        int tries = 0;
        void Change()
        {
            if (tries++ < failures) throw new UnauthorizedAccessException();
        }
        if (succeeds) HeldFiles.Try(Change);
        else Assert.Throws<UnauthorizedAccessException>(() => HeldFiles.Try(Change));
    }

    [Fact]
    public void What_a_report_brings_along_can_be_read_on_another_device()
    {
        LocalSaveManager.Instance.Save("round", SaverState.Of(7));
        string there = Path.Combine(AppFolders.Data, "there");
        foreach (string file in LocalSaveManager.WhereIs("round").Where(File.Exists))
        {
            string copy = Path.Combine(there, Path.GetRelativePath(AppFolders.Data, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        Assert.True(Read(there)!.IsWhole);
    }

    /// <summary>Four players save at once; each of their programs is ended 25 times at some moment of it.</summary>
    [Fact]
    public async Task A_program_that_is_ended_while_it_saves_leaves_a_whole_state()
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
