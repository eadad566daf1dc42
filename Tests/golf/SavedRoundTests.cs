using Engine;
using NetMessage;
using Q4.GAME;

namespace Plumefrolic.Tests;

/// <summary>What remains of a round on a disk that can't always be written.</summary>
public sealed class SavedRoundTests : WorldTest
{
    const long PlayerId = 1001;

    static SingleRoundingSave Save => SingleRoundingSave.Instance;

    public SavedRoundTests() => LoginData.Instance.playerID = PlayerId;

    /// <summary>Creates a folder where the next state would be written first.</summary>
    static string BlockSaving()
    {
        string file = Directory.GetFiles(AppFolders.Data, $"{PlayerId}", SearchOption.AllDirectories).Single();
        return Directory.CreateDirectory($"{file}.new.{Environment.ProcessId}.new").FullName;
    }

    static void Ask(eCHAR_TYPE golfer)
    {
        Save.InitSaveData();
        Save.SaveRequest(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING, [golfer]);
    }

    static eCHAR_TYPE[] SavedGolfers => Save.Load(PlayerId) ? [.. Save.LoadedRound!.mDeckList] : [];

    [Fact]
    public void A_refused_round_that_never_reached_the_disk_keeps_the_previous_one()
    {
        Ask(eCHAR_TYPE.D01);
        BlockSaving();
        Ask(eCHAR_TYPE.D02);
        Save.UndoRequest();
        Assert.Equal([eCHAR_TYPE.D01], SavedGolfers);
    }

    [Fact]
    public void A_failed_save_is_repeated_as_soon_as_there_is_room()
    {
        Ask(eCHAR_TYPE.D01);
        string blockingFolder = BlockSaving();
        Ask(eCHAR_TYPE.D02);
        Directory.Delete(blockingFolder);
        Save.SaveChanges();
        Assert.Equal([eCHAR_TYPE.D02], SavedGolfers);
    }

    /// <summary>The player is the same there, but that server doesn't know the round at home.</summary>
    [Fact]
    public void A_round_saved_at_home_survives_a_visit_to_somebody_elses_server()
    {
        Ask(eCHAR_TYPE.D01);
        WebDefine.InitAutoURL("http://192.0.2.7:10003/");
        Assert.Empty(SavedGolfers);
        Ask(eCHAR_TYPE.D02);
        Assert.Equal([eCHAR_TYPE.D02], SavedGolfers);
        WebDefine.InitAutoURL("");
        Assert.Equal([eCHAR_TYPE.D01], SavedGolfers);
    }
}
