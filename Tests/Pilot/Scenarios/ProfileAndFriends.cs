using System.Numerics;
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// A captain among other players: finds friends, gives them gifts and removes them, compares the records with what was played, and takes
/// pictures.
/// </summary>
sealed class ProfileAndFriends : Scenario
{
    public override string Name => "profile";

    public override string Summary =>
        "friends found, given to and left; records that agree with the rounds; with --window pictures in the album and as files";

    static FriendManager Friends => FriendManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_Friend Menu => Windows.GetMenu<UI_Friend>()!;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        MeetFriends(pilot);
        SeeFriendInDome(pilot);
        SaySomething(pilot);
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.Until("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.Seconds(1f);
        int holes = PlayRound(pilot);
        CompareRecords(pilot, holes);
        if (!pilot.HasWindow) return $"{Friends.GetFriendCount()} friends, {holes} holes";
        string picture = TakePicture(pilot);
        LookThroughAlbum(pilot);
        return $"{Friends.GetFriendCount()} friends, {holes} holes, {picture}";
    }

    static void SeeFriendInDome(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.TRIMODE_STAGE_MAIN);
        pilot.Until("the friend stands on the way to the dome",
            static () => Enumerable.Range(1, 20).Any(static stop => TriModeManager.Instance.GetFriends(stop).Count > 0));
        MenuTour.PutGreetingsAway(pilot);
        pilot.Picture("dome");
    }

    /// <summary>Buys a slot and a phrase, and puts the phrase into the slot.</summary>
    static void SaySomething(GamePilot pilot)
    {
        const int Phrase = 600104, Slot = 15;
        Windows.ChangeMenu(eMENU_MODE.EMOTICON);
        pilot.Until("the menu of emotes opens", static () => Windows.GetMenu<UI_EmoticonMode>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("emotes");
        pilot.Tap("TabPhrases");
        pilot.Seconds(0.4f);
        pilot.Tap($"Slot{Slot}");
        pilot.Until("the slot is for sale", static () => Windows.GetPopup<UI_EmoticonSlotOpenPopup>() is not null);
        pilot.Seconds(0.5f);
        pilot.Picture("slot");
        pilot.Tap("OnClickBuyEmoticonSlot");
        pilot.Until("the slot is open", static () => EmoticonManager.Instance.GetAllEmoticonSlot(eCHAR_TYPE.D01)
            .Any(static slot => slot is { mId: Slot, openSeverCertificate: true }));
        pilot.Until("the slot is shown as a prize", static () => Windows.GetPopup<UI_RewardPopup>() is not null);
        pilot.Seconds(1.5f);
        pilot.Picture("slot-open");
        Windows.GetPopup<UI_RewardPopup>()!.OnClose();
        pilot.Seconds(0.6f);
        pilot.Tap($"Emoticon{Phrase}");
        pilot.Seconds(0.3f);
        pilot.Picture("phrases");
        CNetwork.Instance.GAME_REQ_SHOP_BUY(CCashShop.Instance.GetShopItemFromRewardTableId(Phrase)!, 1);
        pilot.Until("the phrase is bought", static () => EmoticonManager.Instance.HasPlayerEmoticon(Phrase)
            && Windows.GetPopup<UI_RewardPopup>() is not null);
        pilot.Seconds(1.5f);
        Windows.GetPopup<UI_RewardPopup>()!.OnClose();
        pilot.Seconds(0.6f);
        pilot.Tap("PutInPlay");
        pilot.Seconds(0.3f);
        pilot.Picture("where-to");
        pilot.Tap($"Slot{Slot}");
        pilot.Until("the phrase is in play", static () => EmoticonManager.Instance.GetAllEmoticonSlot(eCHAR_TYPE.D01)
            .Any(static slot => slot is { mId: Slot, mEmoticonId: Phrase }));
        pilot.Seconds(0.5f);
        pilot.Picture("in-play");
    }

    /// <summary>Plays a round of the tour, which counts every stroke.</summary>
    static int PlayRound(GamePilot pilot)
    {
        TourRound.TeeOff(pilot);
        int holes = CTerrain.Instance.mCurStage.HoleCount;
        Newcomer.PlayPaidRound(pilot);
        pilot.Seconds(1f);
        return holes;
    }

    /// <summary>The profile must show what was played.</summary>
    static void CompareRecords(GamePilot pilot, int holes)
    {
        int score = CCompetitionManager.Instance.GetCompetitionMyRankInfo()!.tourScore;
        pilot.Until("the tour is there", static () => Windows.CurrentMenu == eMENU_MODE.TOUR_MODE
            || Windows.CurrentMenu == eMENU_MODE.LOBBY);
        if (Windows.CurrentMenu != eMENU_MODE.LOBBY) Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.Until("the lobby is there", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.Seconds(1f);
        pilot.Tap("Profile");
        pilot.Until("the player's own profile opens", static () => Windows.GetPopup<UI_ProfilePopup>() is not null);
        pilot.Seconds(0.5f);
        UI_ProfilePopup profile = Windows.GetPopup<UI_ProfilePopup>()!;
        string told = profile.m_InfoPanel.m_TotalPlayHoleTxt.text;
        if (told != $"{holes}") throw new PilotFault($"The profile counts {told} of {holes} holes.");
        pilot.Tap("OwnPicture");
        pilot.Seconds(0.6f);
        pilot.Picture("choice");
        pilot.Tap("PictureD03_GRIN");
        pilot.Until("the player has a picture",
            static () => ProfileSpritePool.Instance.GetSprite(LoginData.Instance.playerID) == "D03_GRIN");
        pilot.Seconds(0.5f);
        pilot.Picture("own-TabGolf");
        pilot.Tap("TabCourses");
        pilot.Seconds(0.3f);
        string average = CUtil.ConvertProfileValueStyle($"{(float)score / holes:N2}"),
            shown = profile.m_coursePanel.m_ShotAverageTxt.Content;
        if (shown != average) throw new PilotFault($"{score} on {holes} holes makes {average} a hole, not {shown}.");
        LookThrough(pilot, "own");

        (long friend, FRIEND_INFO known) = Friends.GetFriendDic().First();
        PlayerProfile.ReqFriendData(friend, known.teamName.Text());
        pilot.Until("the friend's profile opens", static () => Windows.GetPopup<UI_ProfilePopup>() is not null);
        pilot.Tap("TabCourses");
        pilot.Seconds(0.6f);
        pilot.Picture("compared");
        if (!Windows.GetPopup<UI_ProfilePopup>()!.m_coursePanel.Object.Get<UI_ProfileComparison>()!.m_Compare[0].Object.Active)
            throw new PilotFault("The two profiles aren't compared.");
        Windows.GetPopup<UI_ProfilePopup>()!.OnClose();
        pilot.Seconds(0.6f);
    }

    /// <summary>Takes a picture in the booth, and opens the player's pictures.</summary>
    static string TakePicture(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.CHARACTER_SCREENSHOT);
        pilot.Until("the booth opens", static () => Windows.GetMenu<UIShareScreenShot>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("ready");
        pilot.Tap("OnClcikAnimation1");
        pilot.Seconds(0.8f);
        pilot.Tap(Windows.GetMenu<UIShareScreenShot>()!.Object.GetAllInChildren<UIBoothCaddie>()[1].Object.Name);
        pilot.Seconds(0.4f);
        pilot.Picture("booth");
        pilot.Tap("OnClickCapture");
        pilot.Until("the picture is developed", static () => Windows.GetPopup<UIShareScreenShotPopup>() is not null);
        pilot.Seconds(0.8f);
        pilot.Picture("framed");
        pilot.Tap("OnClickShare");
        pilot.Until("the picture is among the player's own", static () => Directory.Exists(AppFolders.Pictures)
            && Directory.GetFiles(AppFolders.Pictures).Length == 1);
        Windows.GetPopup<UIShareScreenShotPopup>()!.OnClose();
        pilot.Seconds(0.8f);
        return Path.GetFileName(Directory.GetFiles(AppFolders.Pictures).Single());
    }

    /// <summary>Takes a photo for the album. Many rounds have no moment that is photographed automatically.</summary>
    static void Photograph(GamePilot pilot, eSCORE score)
    {
        int before = AlbumManager.Open().Count;
        var moment = new PhotoData
        {
            type = ePHOTO_TYPE.SCORE, course = "MAP_C02", hole = 4, tee = 1, mode = "SINGLE_GAME_MODE_TOUR",
            date = Clock.Now.AddDays(-(int)score), holeScore = score, isNew = true,
        };
        Screenshot.Request(picture => AlbumManager.Instance.SavePhoto(moment, picture));
        pilot.Until("the photo is in the album", () => AlbumManager.Open().Count > before);
    }

    /// <summary>The album shows the player's best moments. Other files and damaged ones must not break it.</summary>
    static void LookThroughAlbum(GamePilot pilot)
    {
        string folder = Path.Combine(AppFolders.Data, "ALBUM", $"{LoginData.Instance.playerID}");
        foreach (eSCORE rare in (ReadOnlySpan<eSCORE>)[eSCORE.SCORE_HOLEINONE, eSCORE.SCORE_ALBATROSS, eSCORE.SCORE_EAGLE])
            Photograph(pilot, rare);
        int taken = AlbumManager.Open().Count;
        File.WriteAllText(Path.Combine(folder, "shopping.txt"), "melons");
        File.WriteAllText(Directory.GetFiles(Path.Combine(folder, "IMG_THUMB"))[0], "This was a picture once.");
        File.Delete(Directory.GetFiles(Path.Combine(folder, "IMG"))[1]);
        pilot.Tap("OnClickAlbum");
        pilot.Until("the album opens", static () => Windows.GetMenu<UIAlbum>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("album");
        if (AlbumManager.Open().Count != taken - 1) throw new PilotFault("The album shows the wrong number of photos.");
        pilot.Tap("Photo1");
        pilot.Until("the photo is shown large", static () => Windows.GetPopup<UIAlbumPhotoPopup>() is not null);
        pilot.Seconds(0.8f);
        pilot.Tap("OnClickFavourite");
        pilot.Seconds(0.3f);
        pilot.Picture("photo");
        pilot.Tap("OnClickShare");
        pilot.Seconds(1f);
        pilot.Picture("shared");
        Windows.GetPopup<UIAlbumPhotoPopup>()!.OnClose();
        pilot.Seconds(0.6f);
        if (AlbumManager.Open().Count(static photo => photo.Data.isFavourite) != 1) throw new PilotFault("The favourite isn't remembered.");
    }

    static void MeetFriends(GamePilot pilot)
    {
        pilot.Until("the first captains ask for friendship", static () => Friends.GetFriendRequestDic().Count == 2);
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
        pilot.Until("no friend requests are left", static () => Friends.GetFriendRequestDic().Count == 0);

        pilot.Seconds(0.5f);
        pilot.Tap("ADD");
        pilot.Seconds(0.3f);
        Find(pilot, "Nobody at all");
        pilot.Until("nobody has the name", static () => Menu.m_AddPanel.m_TextSearchMsg.Active);
        Find(pilot, "orla");
        pilot.Until("Orla is found", static () => Menu.m_AddPanel.m_SearchUser.Object.Active);
        pilot.Seconds(0.3f);
        pilot.Picture("find");
        LookAround(pilot);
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
        pilot.Until("the gifts are sent", static () => Friends.SendedGift == 2);
        pilot.Until("a gift comes back", static () => MailManager.Instance.IsReceiveNewMail);
        pilot.Seconds(0.5f);
        pilot.Picture("gifts");

        pilot.Tap("FriendOrla");
        pilot.Seconds(0.3f);
        pilot.Tap("FriendOrla/Profile");
        LookThrough(pilot, "orla");

        AwaitFreeList(pilot);
        pilot.Tap("FriendOrla");
        pilot.Seconds(0.3f);
        pilot.Tap("FriendOrla/Profile");
        pilot.Until("the profile opens again", static () => Windows.GetPopup<UI_ProfilePopup>() is not null);
        pilot.Seconds(0.5f);
        pilot.Tap("UI_PROFILE_MAIN/Clan");
        pilot.Until("the friend's clan is shown", static () => Windows.GetPopup<UI_ClanJoinPopup>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("her-clan");
        Windows.GetPopup<UI_ClanJoinPopup>()!.OnClose();
        pilot.Seconds(0.6f);

        pilot.Tap("MoreRoom");
        pilot.Until("room is for sale", static () => Windows.GetPopup<UI_FriendMaxExpendPopup>() is not null);
        pilot.Seconds(0.5f);
        pilot.Picture("more-room");
        pilot.Tap("OnClickBuy");
        pilot.Until("there is more room", static () => Friends.FriendMax == 40);
        pilot.Seconds(0.5f);

        AwaitFreeList(pilot);
        pilot.Tap("TidyUp");
        pilot.Tap("Remove");
        pilot.Seconds(0.5f);
        pilot.Picture("goodbye");
        pilot.Press(Key.Back); // only closes the question
        pilot.Seconds(0.5f);
        pilot.Tap("Remove");
        pilot.Seconds(0.5f);
        pilot.Tap("Goodbye");
        pilot.Until("a friend is gone", static () => Friends.GetFriendCount() == 1);
        pilot.Tap("TidyDone");
        pilot.Tap("SHOP");
        pilot.Seconds(0.5f);
        pilot.Picture("friend-shop");
    }

    /// <summary>Looks for players in the same house, where somebody else is looking, too.</summary>
    static void LookAround(GamePilot pilot)
    {
        pilot.Tap("LookAround");
        pilot.Until("the player looks around", static () => Windows.GetPopup<UI_FriendBluetooth>() is not null);
        using (var neighbour = new LanDiscovery("Orla:77"))
            pilot.Until("a player nearby is found", () =>
            {
                neighbour.Update(static _ => { }, static _ => { });
                return Windows.GetPopup<UI_FriendBluetooth>()!.m_FriendButtonParent.MaxIndex >= 0;
            });
        pilot.Seconds(0.3f);
        pilot.Tap("NearbyOrla/Ask");
        pilot.Until("the player nearby has been asked", static () =>
            Windows.GetPopup<UI_FriendBluetooth>()!.m_FriendRequestButtonParent.MaxIndex >= 0);
        pilot.Seconds(0.3f);
        pilot.Picture("in-the-house");
        Windows.GetPopup<UI_FriendBluetooth>()!.OnClose();
        pilot.Seconds(2.5f);
    }

    /// <summary>Waits until the notice of a completed mission no longer covers the first friends.</summary>
    static void AwaitFreeList(GamePilot pilot) =>
        pilot.Until("nothing covers the list", static () => Windows.GetPopup<UI_MissionNotification>() is null);

    /// <summary>Looks at every page of a profile, and at one item that is worn there.</summary>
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
        pilot.Drag(new Vector2(200f, 400f), new Vector2(420f, 400f));
        pilot.Tap(new Vector2(260f, 420f));
        pilot.Seconds(0.5f);
        pilot.Picture($"{name}-turned");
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
