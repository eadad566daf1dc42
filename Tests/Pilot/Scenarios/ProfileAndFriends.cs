/*
 * Drives the running game through its friends, shop, profile, booth and album screens by tapping
 * named controls, then waits until a manager or an open window shows the effect. Run fixes the
 * order, and later steps live on what earlier ones leave: MeetFriends ends with one friend, whom
 * the dome and the comparison of profiles need, and PlayRound returns the number of holes that
 * CompareRecords expects. The booth and the album come last and need a window. All state is in the
 * game's own singletons, so the methods pass on little more than the pilot. A value that doesn't
 * match ends the run with a PilotException.
 */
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

    /// <summary>
    /// Looked up anew at each use, because menus come and go. It may be used only while the
    /// friends' menu is open; otherwise the lookup gives null and the next member access throws.
    /// </summary>
    static UI_Friend FriendMenu => Windows.GetMenu<UI_Friend>()!;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        // Has to come first: it waits for exact numbers of requests and friends, and it leaves the
        // one friend that the dome and CompareRecords look for.
        MeetFriends(pilot);
        FindFriendInDome(pilot);
        BuyPhrase(pilot);
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitUntil("the lobby is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.WaitSeconds(1f);
        int holes = PlayRound(pilot);
        CompareRecords(pilot, holes);
        // Without a window there is nothing to photograph, so the run ends here with a shorter
        // result that names no picture.
        if (!pilot.HasWindow) return $"{Friends.GetFriendCount()} friends, {holes} holes";
        string picture = TakeBoothPicture(pilot);
        // Taps OnClickAlbum without changing the menu first, so it must follow TakeBoothPicture
        // directly and start from the screen which that leaves open.
        OpenAlbum(pilot);
        return $"{Friends.GetFriendCount()} friends, {holes} holes, {picture}";
    }

    static void FindFriendInDome(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.TRIMODE_STAGE_MAIN);
        // The friend may stand at any of the stops 1 to 20, so one stop with a friend is enough.
        // Without a friend from MeetFriends this condition couldn't come true.
        pilot.WaitUntil("the friend stands on the way to the dome",
            static () => Enumerable.Range(1, 20).Any(static stop => TriModeManager.Instance.GetFriends(stop).Count > 0));
        MenuTour.CloseGreetings(pilot);
        pilot.TakePicture("dome");
    }

    /// <summary>Buys a slot and a phrase, and puts the phrase into the slot.</summary>
    static void BuyPhrase(GamePilot pilot)
    {
        // Both must stay constants: the static lambdas below can't capture local variables, and
        // the property patterns accept only constant values.
        const int Phrase = 600104, Slot = 15;
        Windows.ChangeMenu(eMENU_MODE.EMOTICON);
        pilot.WaitUntil("the menu of emotes opens", static () => Windows.GetMenu<UI_EmoticonMode>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("emotes");
        pilot.Tap("TabPhrases");
        pilot.WaitSeconds(0.4f);
        pilot.Tap($"Slot{Slot}");
        pilot.WaitUntil("the slot is for sale", static () => Windows.GetPopup<UI_EmoticonSlotOpenPopup>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("slot");
        pilot.Tap("OnClickBuyEmoticonSlot");
        // The popup says nothing about success, so the wait asks EmoticonManager whether slot 15
        // is open. It asks for D01, the character with which Run entered the lobby.
        pilot.WaitUntil("the slot is open", static () => EmoticonManager.Instance.GetAllEmoticonSlot(eCHAR_TYPE.D01)
            .Any(static slot => slot is { mId: Slot, openSeverCertificate: true }));
        // The slot can be open before its prize is shown. OnClose is called on the popup below,
        // which would fail if the popup weren't there yet.
        pilot.WaitUntil("the slot is shown as a prize", static () => Windows.GetPopup<UI_RewardPopup>() is not null);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("slot-open");
        Windows.GetPopup<UI_RewardPopup>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        pilot.Tap($"Emoticon{Phrase}");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("phrases");
        // The purchase is requested directly from the server connection and not by a tap. The shop
        // item is found through the phrase's number, so the shop must offer an item with this
        // reward.
        CNetwork.Instance.GAME_REQ_SHOP_BUY(CCashShop.Instance.GetShopItemFromRewardTableId(Phrase)!, 1);
        // Owning the phrase isn't enough to go on, since the popup has to exist for the OnClose
        // below. The popup alone wouldn't prove that it was this phrase that was bought.
        pilot.WaitUntil("the phrase is bought", static () => EmoticonManager.Instance.HasPlayerEmoticon(Phrase)
            && Windows.GetPopup<UI_RewardPopup>() is not null);
        pilot.WaitSeconds(1.5f);
        Windows.GetPopup<UI_RewardPopup>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        pilot.Tap("PutInPlay");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("where-to");
        // The same control as at the start of the method, with another effect: there it offered
        // the closed slot for sale, here, after PutInPlay, it receives the phrase.
        pilot.Tap($"Slot{Slot}");
        pilot.WaitUntil("the phrase is in play", static () => EmoticonManager.Instance.GetAllEmoticonSlot(eCHAR_TYPE.D01)
            .Any(static slot => slot is { mId: Slot, mEmoticonId: Phrase }));
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("in-play");
    }

    /// <summary>Plays a round of the tour, which counts every stroke.</summary>
    static int PlayRound(GamePilot pilot)
    {
        TourRound.TeeOff(pilot);
        // Read after TeeOff, when the current stage is the one to be played, and before the round
        // is over, because the stage may be gone by then.
        int holes = CTerrain.Instance.mCurStage.HoleCount;
        CommonSteps.PlayPaidRound(pilot);
        pilot.WaitSeconds(1f);
        return holes;
    }

    /// <summary>The profile must show what was played.</summary>
    static void CompareRecords(GamePilot pilot, int holes)
    {
        // Read before any menu changes; the average further down is calculated from it.
        int score = CCompetitionManager.Instance.GetCompetitionMyRankInfo()!.tourScore;
        // The game may already have gone on to the lobby by itself, so either menu will do. Only
        // from the tour does the next step have to change the menu.
        pilot.WaitUntil("the tour is there", static () => Windows.CurrentMenu == eMENU_MODE.TOUR_MODE
            || Windows.CurrentMenu == eMENU_MODE.LOBBY);
        if (Windows.CurrentMenu != eMENU_MODE.LOBBY) Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitUntil("the lobby is there", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY);
        pilot.WaitSeconds(1f);
        pilot.Tap("Profile");
        pilot.WaitUntil("the player's own profile opens", static () => Windows.GetPopup<UI_ProfilePopup>() is not null);
        pilot.WaitSeconds(0.5f);
        UI_ProfilePopup profile = Windows.GetPopup<UI_ProfilePopup>()!;
        // The profile shows a total over all rounds, and it is compared as text with the holes of
        // this one round. The check therefore holds only for a player who hasn't played any holes
        // before.
        string shownHoles = profile.m_InfoPanel.m_TotalPlayHoleTxt.text;
        if (shownHoles != $"{holes}") throw new PilotException($"The profile counts {shownHoles} of {holes} holes.");
        pilot.Tap("OwnPicture");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("choice");
        pilot.Tap("PictureD03_GRIN");
        // The choice counts as made when the pool returns the new sprite for the player's own ID,
        // not when the button has been tapped.
        pilot.WaitUntil("the player has a picture",
            static () => ProfileSpritePool.Instance.GetSprite(LoginData.Instance.playerID) == "D03_GRIN");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("own-TabGolf");
        pilot.Tap("TabCourses");
        pilot.WaitSeconds(0.3f);
        // The cast to float comes before the division, as whole numbers would lose the fraction:
        // 40 strokes on 9 holes make 4.44, but 4.00 with integers. ConvertProfileValueStyle then
        // gives the text the same form as the profile's, so that both can be compared as strings.
        string expectedAverage = CUtil.ConvertProfileValueStyle($"{(float)score / holes:N2}"),
            shownAverage = profile.m_coursePanel.m_ShotAverageTxt.Content;
        if (shownAverage != expectedAverage)
            throw new PilotException($"{score} on {holes} holes makes {expectedAverage} a hole, not {shownAverage}.");
        ReadProfile(pilot, "own");

        (long friendId, FRIEND_INFO friendInfo) = Friends.GetFriendDic().First();
        // Takes whichever friend the dictionary yields first, since it doesn't matter whom the
        // player is compared with. First would throw on an empty dictionary, so MeetFriends must
        // have left a friend.
        PlayerProfile.ReqFriendData(friendId, friendInfo.teamName.Text());
        pilot.WaitUntil("the friend's profile opens", static () => Windows.GetPopup<UI_ProfilePopup>() is not null);
        pilot.Tap("TabCourses");
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("compared");
        // Only another player's profile can be compared with one's own, so this is checked here
        // and not in the player's own profile. The first comparison mark stands for the whole
        // panel.
        if (!Windows.GetPopup<UI_ProfilePopup>()!.m_coursePanel.Object.Get<UI_ProfileComparison>()!.m_Compare[0].Object.Active)
            throw new PilotException("The two profiles aren't compared.");
        Windows.GetPopup<UI_ProfilePopup>()!.OnClose();
        pilot.WaitSeconds(0.6f);
    }

    /// <summary>Takes a picture in the booth, and opens the player's pictures.</summary>
    static string TakeBoothPicture(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.CHARACTER_SCREENSHOT);
        pilot.WaitUntil("the booth opens", static () => Windows.GetMenu<UIShareScreenShot>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("ready");
        pilot.Tap("OnClcikAnimation1");
        pilot.WaitSeconds(0.8f);
        // The caddie's control is tapped by a name that is read from the scene. Index 1 is the
        // second caddie, so the booth must hold at least two.
        pilot.Tap(Windows.GetMenu<UIShareScreenShot>()!.Object.GetAllInChildren<UIBoothCaddie>()[1].Object.Name);
        pilot.WaitSeconds(0.4f);
        pilot.TakePicture("booth");
        pilot.Tap("OnClickCapture");
        pilot.WaitUntil("the picture is developed", static () => Windows.GetPopup<UIShareScreenShotPopup>() is not null);
        pilot.WaitSeconds(0.8f);
        pilot.TakePicture("framed");
        pilot.Tap("OnClickShare");
        // GetFiles throws if the folder doesn't exist, hence the test before it. Exactly one file
        // is expected, so the folder has to be empty or absent when the scenario starts; Single
        // below relies on the same count.
        pilot.WaitUntil("the picture is among the player's own", static () => Directory.Exists(AppFolders.Pictures)
            && Directory.GetFiles(AppFolders.Pictures).Length == 1);
        Windows.GetPopup<UIShareScreenShotPopup>()!.OnClose();
        pilot.WaitSeconds(0.8f);
        return Path.GetFileName(Directory.GetFiles(AppFolders.Pictures).Single());
    }

    /// <summary>Takes a photo for the album. Many rounds have no moment that is photographed automatically.</summary>
    static void TakeAlbumPhoto(GamePilot pilot, eSCORE score)
    {
        // Counted before the request, since the photo is saved in a callback and may arrive some
        // time after Request has returned.
        int photosBefore = AlbumManager.Load().Count;
        // Describes a made-up moment. The date goes back by as many days as the score's enum
        // value, so scores with different values get photos of different days.
        var photoData = new PhotoData
        {
            type = ePHOTO_TYPE.SCORE, course = "MAP_C02", hole = 4, tee = 1, mode = "SINGLE_GAME_MODE_TOUR",
            date = Clock.Now.AddDays(-(int)score), holeScore = score, isNew = true,
        };
        Screenshot.Request(picture => AlbumManager.Instance.SavePhoto(photoData, picture));
        pilot.WaitUntil("the photo is in the album", () => AlbumManager.Load().Count > photosBefore);
    }

    /// <summary>The album shows the player's best moments. Other files and damaged ones must not break it.</summary>
    static void OpenAlbum(GamePilot pilot)
    {
        string folder = Path.Combine(AppFolders.Data, "ALBUM", $"{LoginData.Instance.playerID}");
        // Three photos are needed before the damage: the lines below pick the first thumbnail and
        // the second image by index, and enough photos must remain to open one.
        foreach (eSCORE rareScore in (ReadOnlySpan<eSCORE>)[eSCORE.SCORE_HOLEINONE, eSCORE.SCORE_ALBATROSS, eSCORE.SCORE_EAGLE])
            TakeAlbumPhoto(pilot, rareScore);
        // Taken before the files are tampered with, as the number from which the expected loss is
        // counted.
        int photoCount = AlbumManager.Load().Count;
        File.WriteAllText(Path.Combine(folder, "shopping.txt"), "melons");
        // Leaves the file in place but makes its content unreadable as a picture, whereas the next
        // line removes a file altogether. Both kinds of damage are met when the album opens.
        File.WriteAllText(Directory.GetFiles(Path.Combine(folder, "IMG_THUMB"))[0], "This was a picture once.");
        File.Delete(Directory.GetFiles(Path.Combine(folder, "IMG"))[1]);
        pilot.Tap("OnClickAlbum");
        pilot.WaitUntil("the album opens", static () => Windows.GetMenu<UIAlbum>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("album");
        // The text file, the spoiled thumbnail and the missing image may cost one photo between
        // them: of three photos, two must be left. A higher count would mean that damage goes
        // unnoticed, a lower one that intact photos are lost.
        if (AlbumManager.Load().Count != photoCount - 1) throw new PilotException("The album shows the wrong number of photos.");
        pilot.Tap("Photo1");
        pilot.WaitUntil("the photo is shown large", static () => Windows.GetPopup<UIAlbumPhotoPopup>() is not null);
        pilot.WaitSeconds(0.8f);
        pilot.Tap("OnClickFavourite");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("photo");
        pilot.Tap("OnClickShare");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("shared");
        Windows.GetPopup<UIAlbumPhotoPopup>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        // Asks AlbumManager again after the popup has closed, so the mark must have outlived the
        // popup. One photo was marked, so neither none nor several will do.
        if (AlbumManager.Load().Count(static photo => photo.Data.isFavourite) != 1)
            throw new PilotException("The favourite isn't remembered.");
    }

    /// <summary>
    /// Takes the number of friends from 0 to 1 by accepting one of two requests, to 2 when Orla
    /// agrees, and back to 1 by a removal. Each wait names the exact number, so the steps can't be
    /// reordered, and the player must start without friends.
    /// </summary>
    static void MeetFriends(GamePilot pilot)
    {
        pilot.WaitUntil("the first captains ask for friendship", static () => Friends.GetFriendRequestDic().Count == 2);
        pilot.Tap("OnClickFriend");
        pilot.WaitUntil("the friends' menu opens", static () => Windows.GetMenu<UI_Friend>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("no-friends");
        // Names that differ only in case are different controls: ACCEPT opens the page with the
        // requests, while Accept further down answers one of them.
        pilot.Tap("ACCEPT");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("asking");
        pilot.Tap("Accept");
        pilot.WaitUntil("there is a friend", static () => Friends.GetFriendCount() == 1);
        pilot.WaitSeconds(0.5f);
        // One request is left after the first was accepted; rejecting it empties the list without
        // adding a friend.
        pilot.Tap("Reject");
        pilot.WaitUntil("no friend requests are left", static () => Friends.GetFriendRequestDic().Count == 0);

        pilot.WaitSeconds(0.5f);
        pilot.Tap("ADD");
        pilot.WaitSeconds(0.3f);
        // The fruitless search goes first, so that its message has to appear and then give way to
        // a found player.
        SearchPlayer(pilot, "Nobody at all");
        pilot.WaitUntil("nobody has the name", static () => FriendMenu.m_AddPanel.m_TextSearchMsg.Active);
        SearchPlayer(pilot, "orla");
        pilot.WaitUntil("Orla is found", static () => FriendMenu.m_AddPanel.m_SearchUser.Object.Active);
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("find");
        // Opens and closes a popup above the search result. AskFound comes only afterwards, so the
        // result must survive this.
        FindNearbyPlayers(pilot);
        pilot.Tap("AskFound");
        pilot.WaitUntil("Orla is asked", static () => Friends.GetInviteRequestCount() == 1);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("INVITE_REQUEST");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("asked");
        pilot.WaitUntil("Orla says yes", static () => Friends.GetFriendCount() == 2);

        pilot.Tap("LIST");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("friends");
        pilot.Tap("GiftsToAll");
        // One gift for each of the two friends; with another number of friends this count would
        // have to change too.
        pilot.WaitUntil("the gifts are sent", static () => Friends.SendedGift == 2);
        pilot.WaitUntil("a gift comes back", static () => MailManager.Instance.IsReceiveNewMail);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("gifts");

        pilot.Tap("FriendOrla");
        pilot.WaitSeconds(0.3f);
        pilot.Tap("FriendOrla/Profile");
        // ReadProfile closes the profile at its end, which is why it is opened a second time below
        // to reach the clan.
        ReadProfile(pilot, "orla");

        // The notice lies over the rows that are tapped next, so a tap made too early would hit
        // the notice instead of the friend.
        WaitForUncoveredList(pilot);
        pilot.Tap("FriendOrla");
        pilot.WaitSeconds(0.3f);
        pilot.Tap("FriendOrla/Profile");
        pilot.WaitUntil("the profile opens again", static () => Windows.GetPopup<UI_ProfilePopup>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("UI_PROFILE_MAIN/Clan");
        pilot.WaitUntil("the friend's clan is shown", static () => Windows.GetPopup<UI_ClanJoinPopup>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("her-clan");
        Windows.GetPopup<UI_ClanJoinPopup>()!.OnClose();
        pilot.WaitSeconds(0.6f);

        pilot.Tap("MoreRoom");
        pilot.WaitUntil("room is for sale", static () => Windows.GetPopup<UI_FriendMaxExpendPopup>() is not null);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("more-room");
        pilot.Tap("OnClickBuy");
        pilot.WaitUntil("there is more room", static () => Friends.FriendMax == 40);
        pilot.WaitSeconds(0.5f);

        WaitForUncoveredList(pilot);
        pilot.Tap("TidyUp");
        pilot.Tap("Remove");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("goodbye");
        pilot.Press(Key.Back); // only closes the question
        pilot.WaitSeconds(0.5f);
        // Works only if Back closed the question and nothing else, with the list still being
        // tidied. This second attempt is the one that is confirmed.
        pilot.Tap("Remove");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("Goodbye");
        // One of two friends stays. Later steps don't care which, as they take any friend they
        // find.
        pilot.WaitUntil("a friend is gone", static () => Friends.GetFriendCount() == 1);
        pilot.Tap("TidyDone");
        pilot.Tap("SHOP");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("friend-shop");
    }

    /// <summary>Looks for players in the same house, where somebody else is looking, too.</summary>
    static void FindNearbyPlayers(GamePilot pilot)
    {
        pilot.Tap("LookAround");
        pilot.WaitUntil("the player looks around", static () => Windows.GetPopup<UI_FriendBluetooth>() is not null);
        // Plays the other player within this process. Nothing else drives it, so the condition
        // calls Update each time it is tested; the two callbacks ignore what it hears. It is
        // disposed as soon as the game has listed a player.
        using (var neighbour = new LanDiscovery("Orla:77"))
            pilot.WaitUntil("a player nearby is found", () =>
            {
                neighbour.Update(static _ => { }, static _ => { });
                // MaxIndex is the index of the last button, so 0 already means one player, and an
                // empty list stays below 0.
                return Windows.GetPopup<UI_FriendBluetooth>()!.m_FriendButtonParent.MaxIndex >= 0;
            });
        pilot.WaitSeconds(0.3f);
        pilot.Tap("NearbyOrla/Ask");
        pilot.WaitUntil("the player nearby has been asked", static () =>
            Windows.GetPopup<UI_FriendBluetooth>()!.m_FriendRequestButtonParent.MaxIndex >= 0);
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("in-the-house");
        Windows.GetPopup<UI_FriendBluetooth>()!.OnClose();
        pilot.WaitSeconds(2.5f);
    }

    /// <summary>Waits until the notice of a completed mission no longer covers the first friends.</summary>
    static void WaitForUncoveredList(GamePilot pilot) =>
        pilot.WaitUntil("nothing covers the list", static () => Windows.GetPopup<UI_MissionNotification>() is null);

    /// <summary>Looks at every page of a profile, and at one item that is worn there.</summary>
    static void ReadProfile(GamePilot pilot, string name)
    {
        // The caller has to have asked for the profile already. The name becomes the start of
        // every picture's name, as in orla-TabPutts.
        pilot.WaitUntil("the profile opens", static () => Windows.GetPopup<UI_ProfilePopup>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture(name);
        foreach (string page in (ReadOnlySpan<string>)["TabGolfers", "TabCourses", "TabPutts", "TabGrades"])
        {
            pilot.Tap(page);
            pilot.WaitSeconds(0.6f);
            pilot.TakePicture($"{name}-{page}");
        }
        // Drags 220 to the right at constant height to turn the figure, then taps a fixed point on
        // it. Both use plain coordinates, so a change of the popup's layout can make them miss.
        pilot.Drag(new Vector2(200f, 400f), new Vector2(420f, 400f));
        pilot.Tap(new Vector2(260f, 420f));
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture($"{name}-turned");
        Windows.GetPopup<UI_ProfilePopup>()!.OnClose();
        // Waits until the popup is really gone. Otherwise a caller that opens another profile next
        // would take this one for the new one.
        pilot.WaitUntil("the profile is closed", static () => Windows.GetPopup<UI_ProfilePopup>() is null);
        pilot.WaitSeconds(0.6f);
    }

    /// <summary>
    /// Writes the name straight into the field and starts the search, without waiting for an
    /// answer: a hit and a miss end in different states, so the caller waits for the one it
    /// expects. The ADD page must be open.
    /// </summary>
    static void SearchPlayer(GamePilot pilot, string name)
    {
        FriendMenu.m_AddPanel.m_IdInput.Content = name;
        pilot.Tap("FindByName");
    }
}
