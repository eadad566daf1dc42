using System.Text.Json.Nodes;
using NetMessage;
using Plumefrolic.Desktop;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ProfileClothesTests : WorldTest
{
    [Fact]
    public void Everybody_sees_how_far_clothes_were_improved()
    {
        const int Clothes = 510001;
        const byte Better = (byte)eITEM_RANK.LEGENDARY;
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        var improved = new COSTUME { itemUniqueId = 7, costumeId = Clothes, costumeRank = Better, costumeCount = 1 };
        var account = new Account(1, []);
        account.All<CHARACTER_INFO>().Put(0, new CHARACTER_INFO { slotIndex = 0, level = 5 });
        account.All<COSTUME>().Put(improved.itemUniqueId, improved);
        InventoryManager.Instance.SetServerCostumeInfo(improved);
        var told = ProfileGolfer.Of(FriendCharacterProfile.Read((JsonObject)JsonNode.Parse(GolferPage.Of(account, 0))!, eCHAR_TYPE.D01));
        foreach (PLAY_DECK_INFO seen in (PLAY_DECK_INFO[])[told.Deck, ProfileGolfer.OfOwn(eCHAR_TYPE.D01).Deck])
            Assert.Equal((Clothes, Better), (seen.costume[0], seen.costumeRank[0]));
    }
}
