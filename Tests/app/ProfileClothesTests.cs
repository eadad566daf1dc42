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
        const int ClothesId = 510001;
        const byte ImprovedRank = (byte)eITEM_RANK.LEGENDARY;
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        var improvedClothes = new COSTUME { itemUniqueId = 7, costumeId = ClothesId, costumeRank = ImprovedRank, costumeCount = 1 };
        var account = new Account(1, []);
        account.All<CHARACTER_INFO>().Put(0, new CHARACTER_INFO { slotIndex = 0, level = 5 });
        account.All<COSTUME>().Put(improvedClothes.itemUniqueId, improvedClothes);
        InventoryManager.Instance.SetServerCostumeInfo(improvedClothes);
        var otherPlayersView = ProfileGolfer.FromServer(FriendCharacterProfile.Read((JsonObject)JsonNode.Parse(GolferPage.Of(account, 0))!,
            eCHAR_TYPE.D01));
        foreach (PLAY_DECK_INFO deck in (PLAY_DECK_INFO[])[otherPlayersView.Deck, ProfileGolfer.CreateOwn(eCHAR_TYPE.D01).Deck])
            Assert.Equal((ClothesId, ImprovedRank), (deck.costume[0], deck.costumeRank[0]));
    }
}
