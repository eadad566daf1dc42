using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class DeckTests : WorldTest
{
    readonly string folder = AppFolders.Data;

    public DeckTests() => AppFolders.Data = Directory.CreateTempSubdirectory("plumefrolic-decks-").FullName;

    public override void Dispose()
    {
        Directory.Delete(AppFolders.Data, recursive: true);
        AppFolders.Data = folder;
        base.Dispose();
    }

    static void LogIn(long player)
    {
        LoginData.Instance.playerID = player;
        CharacterDeckManager.Instance.ResetMemoryData();
    }

    static IReadOnlyList<eCHAR_TYPE> Team => CharacterDeckManager.Instance.Data.GetDeck(eDeckType.competition);

    [Fact]
    public void Each_player_finds_the_own_decks_until_the_account_begins_anew()
    {
        LogIn(42);
        CharacterDeckManager.Instance.Data.SetDeck(eDeckType.competition, [eCHAR_TYPE.D03, eCHAR_TYPE.D01]);
        LogIn(43);
        Assert.Empty(Team);
        LogIn(42);
        Assert.Equal([eCHAR_TYPE.D03, eCHAR_TYPE.D01], Team);
        CharacterDeckManager.Instance.OnAccountReset();
        Assert.Empty(Team);
    }
}
