using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class FriendListTests : WidgetTest
{
    /// <summary>A player who removes a friend and finds another one has no more gifts for the new one.</summary>
    [Theory]
    [InlineData(0, "FRIEND_GIFT_TEXT")]
    [InlineData(1, "NERR_NOT_FRIEND_GIFT_TODAY")]
    public void A_player_without_gifts_for_a_new_friend_is_told_there_will_be_more(byte sentGifts, string textKey)
    {
        FriendManager friends = FriendManager.Instance;
        (friends.FriendMax, friends.SendedGift) = (1, sentGifts);
        friends.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = 7 });
        UI_FriendList list = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + nameof(UI_Friend))!.Create(MainCanvas)
            .GetInChildren<UI_FriendList>()!;
        list.SetData(resetPosition: true);
        Assert.Equal((CTextData.GetText(textKey), sentGifts == 0), (list.m_TextGift.text, list.m_buttonSendGiftAll.Interactable));
        friends.Clear();
        friends.SendedGift = 0;
    }
}
