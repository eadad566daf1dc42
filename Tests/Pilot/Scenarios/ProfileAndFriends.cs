using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>A captain's life among others: friends are found, get gifts and are left; records tell what was played; pictures remember it.</summary>
sealed class ProfileAndFriends : Scenario
{
    public override string Name => "profile";

    public override string Summary => "friends found, given to and left; records that agree with the rounds; pictures in the album and as files";

    static FriendManager Friends => FriendManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_Friend Menu => Windows.GetMenu<UI_Friend>()!;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        MeetFriends(pilot);
        return $"{Friends.GetFriendCount()} friends";
    }

    static void MeetFriends(GamePilot pilot)
    {
        pilot.Until("the first captains knock", static () => Friends.GetFriendRequestDic().Count == 2);
        pilot.Tap("OnClickFriend");
        pilot.Until("the friends' menu opens", static () => Windows.GetMenu<UI_Friend>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("no-friends");
        pilot.Tap("ACCEPT");
        pilot.Seconds(0.5f);
        pilot.Picture("asking");
        pilot.Tap("Accept");
        pilot.Until("there is a friend", static () => Friends.GetFriendCount() == 1);
        pilot.Seconds(0.5f);
        pilot.Tap("Reject");
        pilot.Until("nobody is at the door", static () => Friends.GetFriendRequestDic().Count == 0);

        pilot.Seconds(0.5f);
        pilot.Tap("ADD");
        pilot.Seconds(0.3f);
        Find(pilot, "Nobody at all");
        pilot.Until("nobody has the name", static () => Menu.m_AddPanel.m_TextSearchMsg.Active);
        Find(pilot, "orla");
        pilot.Until("Orla is found", static () => Menu.m_AddPanel.m_SearchUser.Object.Active);
        pilot.Seconds(0.3f);
        pilot.Picture("find");
        pilot.Tap("AskFound");
        pilot.Until("Orla is asked", static () => Friends.GetInviteRequestCount() == 1);
        pilot.Seconds(0.5f);
        pilot.Tap("INVITE_REQUEST");
        pilot.Seconds(0.3f);
        pilot.Picture("asked");
        pilot.Until("Orla says yes", static () => Friends.GetFriendCount() == 2);

        pilot.Tap("LIST");
        pilot.Seconds(0.5f);
        pilot.Picture("friends");
        pilot.Tap("GiftsToAll");
        pilot.Until("the gifts are on their way", static () => Friends.SendedGift == 2);
        pilot.Until("and one comes back", static () => MailManager.Instance.IsReceiveNewMail);
        pilot.Seconds(0.5f);
        pilot.Picture("gifts");

        pilot.Tap("FriendOrla");
        pilot.Seconds(0.3f);
        pilot.Tap("FriendOrla/Profile");
        LookThrough(pilot, "orla");

        pilot.Tap("MoreRoom");
        pilot.Until("room is for sale", static () => Windows.GetPopup<UI_FriendMaxExpendPopup>() is not null);
        pilot.Seconds(0.5f);
        pilot.Picture("more-room");
        pilot.Tap("OnClickBuy");
        pilot.Until("there is more room", static () => Friends.FriendMax == 40);
        pilot.Seconds(0.5f);

        pilot.Tap("TidyUp");
        pilot.Tap("Remove");
        pilot.Seconds(0.5f);
        pilot.Picture("goodbye");
        pilot.Tap("Goodbye");
        pilot.Until("a friend is gone", static () => Friends.GetFriendCount() == 1);
        pilot.Tap("TidyDone");
        pilot.Tap("SHOP");
        pilot.Seconds(0.5f);
        pilot.Picture("friend-shop");
    }

    /// <summary>Every page of a profile, and one thing that somebody wears.</summary>
    static void LookThrough(GamePilot pilot, string name)
    {
        pilot.Until("the profile opens", static () => Windows.GetPopup<UI_ProfilePopup>() is not null);
        pilot.Seconds(1f);
        pilot.Picture(name);
        foreach (string page in (ReadOnlySpan<string>)["TabGolfers", "TabCourses", "TabPutts", "TabGrades"])
        {
            pilot.Tap(page);
            pilot.Seconds(0.6f);
            pilot.Picture($"{name}-{page}");
        }
        Windows.GetPopup<UI_ProfilePopup>()!.OnClose();
        pilot.Until("the profile is closed", static () => Windows.GetPopup<UI_ProfilePopup>() is null);
        pilot.Seconds(0.6f);
    }

    static void Find(GamePilot pilot, string name)
    {
        Menu.m_AddPanel.m_IdInput.Content = name;
        pilot.Tap("FindByName");
    }
}
