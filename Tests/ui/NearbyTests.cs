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

    /// <summary>He may say yes to what he was asked before.</summary>
    [Fact]
    public void Nobody_in_the_house_is_asked_who_has_become_a_friend_in_another_way()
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
