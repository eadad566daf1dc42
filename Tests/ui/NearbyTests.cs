using NetMessage;

namespace Plumefrolic.Tests;

public sealed class NearbyTests : WidgetTest
{
    static UI_FriendBluetooth Open()
    {
        var window = (UI_FriendBluetooth)Windows.ShowFriendBluetooth()!;
        Run(0.3f);
        return window;
    }

    static (int Here, int Asked) Count(UI_FriendBluetooth window) =>
        (window.m_FriendButtonParent.MaxIndex + 1, window.m_FriendRequestButtonParent.MaxIndex + 1);

    /// <summary>The other player may accept an earlier request.</summary>
    [Fact]
    public void A_neighbour_who_already_became_a_friend_is_not_asked()
    {
        UI_FriendBluetooth window = Open();
        window.CreateUser("Larks", 7);
        window.CreateUser("Wrens", 8);
        window.CreateRequestUser("Wrens");
        Assert.Equal((1, 1), Count(window));
        foreach ((long key, string name) in ((long, string)[])[(7, "Larks"), (8, "Wrens")])
        {
            var friend = new FRIEND_INFO { friendVexaKey = key };
            friend.teamName.Put(name);
            FriendManager.Instance.SetServerFriendInfo(friend);
        }
        Run(0.05f);
        Changes.Show();
        Assert.Equal((0, 0), Count(window));
        FriendManager.Instance.Clear();
        window.OnClose();
        Run(0.5f);
        Assert.Equal((0, 0), Count(Open()));
    }
}
