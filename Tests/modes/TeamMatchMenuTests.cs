/*
 * Plays the team match menus in a running game and checks what they show while data is late,
 * partial or missing. xUnit builds a new object per test, so each test has its own GamePilot,
 * which Dispose ends. A test starts the server, enters the lobby, fills the shared manager
 * singletons and opens a menu or popup with the stage and the other team as Metadata. From then on
 * it alternates between WaitUntil, which polls the game's state, and Tap, which presses an object
 * by name. Those steps can't be swapped, as a tap needs a popup that has finished appearing.
 */
using NetMessage;
using Plumefrolic.Pilot;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TeamMatchMenuTests : IDisposable
{
    const long ClanId = 1;
    const int WoodId = 410071;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    /// <summary>The web server may have been silent at the login, when the game requests the clan.</summary>
    [Fact]
    public void A_team_arrives_with_its_clan_even_if_the_clan_was_unknown()
    {
        pilot.StartServer(AdjustableClock.StartingOn(DayOfWeek.Tuesday));
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        // The clan gets an id and a member list that holds the player, but no name. This is the
        // state in which the login leaves the game when the clan's answer is missing.
        ClanManager.Instance.MyClanUniqueId = ClanId;
        ClanManager.Instance.ConvertClanMemberList(
            ClanId, [new CLUB_MEMBER { vexaKey = LoginData.Instance.playerID, position = (byte)eCLUB_POSITION.MEMBER }]);
        // Proves the starting state. If the name were already known here, the wait below would
        // succeed at once and show nothing.
        Assert.Equal("", TeamMatchManager.Instance.GetOwnTeam().clubName);
        var team = new TeamMatchUserInfo { userName = HousePlayers.All[0].Name, vexaKey = HousePlayers.All[0].Key };
        // The menu takes the popup's data one level deeper, under "memberSelectData".
        // ShowPopupTeamMatchGameSelect gets the same two keys directly.
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN,
            new Metadata { { "memberSelectData", new Metadata { { "STAGE", 1015 }, { "otherUserInfo", team } } } });
        pilot.WaitUntil("the clan is known", static () => TeamMatchManager.Instance.GetOwnTeam().clubName != "");
        string clanName = TeamMatchManager.Instance.GetOwnTeam().clubName;
        // A missing popup makes the whole chain null, and "== true" turns that into "not yet", so
        // the wait goes on instead of throwing. StartsWith accepts a label that holds more than
        // the name.
        pilot.WaitUntil("a match that goes on at once shows it, too",
            () => UIWindowManager.Instance!.GetPopup<UITeamMatchSelectPopup>()?.m_memberSelect.m_MyTeam.m_clubName.m_Name.text.StartsWith(
                clanName, StringComparison.Ordinal) == true);
    }

    /// <summary>The list of teams only contains the captain of each team.</summary>
    [Fact]
    public void A_partly_loaded_team_does_not_send_its_captain_to_every_hole()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        var team = new TeamMatchUserInfo { userName = HousePlayers.All[0].Name, vexaKey = HousePlayers.All[0].Key };
        // One profile makes the team look partly loaded: the dictionary isn't empty, but its count
        // is below the number of starting golfers that the last wait asks for.
        team.dicEnemyFriendProfile[eCHAR_TYPE.D01] = new FriendCharacterProfile { level = 1 };
        // Kept because the second attempt needs the working address again.
        string webUrl = WebDefine.CUR_URL;
        // Normally nothing listens on port 1 of the local machine, so web requests fail quickly
        // although the test server is running.
        WebDefine.InitAutoURL("http://127.0.0.1:1");
        UIWindowManager.Instance!.ShowPopupTeamMatchGameSelect(team, new Metadata { { "STAGE", 1015 }, { "otherUserInfo", team } });
        // The pattern matches neither a missing popup nor one that is still fading in.
        pilot.WaitUntil("the other team's lineup is missing",
            static () => UIWindowManager.Instance!.GetPopup<UIMessageConfirmRejectPopup>() is { Alpha: 1f });
        // The address has to be back before the tap on OnClickConfirm, or the attempt which that
        // tap starts would fail like the first.
        WebDefine.InitAutoURL(webUrl);
        UIWindowManager.Instance!.CloseMessageBoxes(); // the message about the web server itself
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickConfirm");
        pilot.WaitUntil("all golfers are known", () => team.dicEnemyFriendProfile.Count == GolferRoster.StartingGolfers.Length);
    }

    /// <summary>The other team also gets the bonus for several golfers.</summary>
    [Fact]
    public void An_automatic_lineup_uses_its_strongest_golfers_as_long_as_they_last()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        // Gear worth 2000 in all five abilities makes D03 the strongest golfer by far, so the test
        // knows whom the automatic lineup should prefer.
        InventoryManager.Instance.SetServerGearItem(new GEARITEM
        {
            itemUniqueId = 99, itemId = WoodId, equipCharSlot = (byte)eCHAR_TYPE.D03,
            totalAbt = [2000, 2000, 2000, 2000, 2000]
        }, isNew: false);
        var team = new TeamMatchUserInfo { userName = HousePlayers.All[0].Name, vexaKey = HousePlayers.All[0].Key };
        UIWindowManager.Instance!.ShowPopupTeamMatchGameSelect(team, new Metadata { { "STAGE", 1015 }, { "otherUserInfo", team } });
        // Three things must hold: the popup is opaque, it has reached the choice of golfers, and
        // no wait box is active. "is not" also accepts that there is no wait box at all.
        pilot.WaitUntil("the golfers appear", static () => UIWindowManager.Instance!.GetPopup<UITeamMatchSelectPopup>() is
        {
            Alpha: 1f,
            IsSelectingMembers: true
        } && UIWaitBox.Instance is not { Object.Active: true });
        pilot.WaitSeconds(0.5f);
        pilot.Tap("AutoDeploy");
        UITeamMatchMemberSelectCharacter[] golfers =
        [
            .. UIWindowManager.Instance!.GetPopup<UITeamMatchSelectPopup>()!.m_memberSelect.Object
                .GetAllInChildren<UITeamMatchMemberSelectCharacter>(),
        ];
        // Stamina reveals how often a golfer was chosen: the strongest one must have the least
        // left. Others may be equally tired, since just the minimum is compared.
        Assert.Equal(golfers.Min(static golfer => golfer.m_staminaSlider!.Value),
            golfers.Single(static golfer => golfer.m_charType == eCHAR_TYPE.D03).m_staminaSlider!.Value);
        // A golfer below full stamina has been given a hole. The 3 is the real condition, as the
        // count can't exceed the array's length; it fails if the lineup relies on one or two
        // golfers.
        Assert.InRange(golfers.Count(static golfer => golfer.m_staminaSlider!.Value < 1f), 3, golfers.Length);
    }

    /// <summary>Otherwise, a silent web server would make the player the first among friends, and golfers lose all their matches.</summary>
    [Fact]
    public void Season_lists_that_never_arrive_stay_empty()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        // The player has a rank and points, so an empty list further down can't be put down to a
        // player without a record.
        TeamMatchManager.Instance.ServerInfoData = new TEAMRANKING_INFO { rank = 9, ladderPoint = 1100 };
        // Changed after the lobby is reached, because entering it still needs the web server.
        WebDefine.InitAutoURL("http://127.0.0.1:1");
        UIWindowManager.Instance!.ShowPopupTeamMatchSeasonInfo();
        // The popup and both tabs each ask for data of their own, so each brings a new message,
        // which must be gone before the next tap.
        CloseErrorMessage();
        pilot.Tap("TabFriends");
        CloseErrorMessage();
        UITeamMatchSeasonInfo seasonPopup = UIWindowManager.Instance!.GetPopup<UITeamMatchSeasonInfo>()!;
        Assert.Equal(("-", 0),
            (seasonPopup.m_myPlayer.m_rankText.Content, CountRows<UITeamMatchRankingPlayer>(seasonPopup.m_rankingContent)));
        // Silence isn't the same as an empty answer: the notice about missing friends would claim
        // something the game doesn't know.
        Assert.False(seasonPopup.m_noFriends.Active);
        pilot.Tap("TabRates");
        CloseErrorMessage();
        Assert.Equal(0, CountRows<UITeamMatchSeasonWinRateItem>(seasonPopup.m_rateRoot));

        // Waits for the message before closing it. Closing too early would find nothing, and the
        // message would then cover the popup during the next tap.
        void CloseErrorMessage()
        {
            pilot.WaitUntil("the web server is silent", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is { Alpha: 1f });
            UIWindowManager.Instance!.CloseMessageBoxes();
            pilot.WaitSeconds(0.5f);
        }

        // Rows that exist but are switched off don't count, as the player can't see them.
        static int CountRows<T>(InfinityScrollView list) where T : Engine.Component =>
            list.Object.GetAllInChildren<T>().Count(static row => row.Object.Active);
    }

    /// <summary>
    /// The counterpart of the test with the silent server: the address stays valid, so the friends
    /// tab gets its answer and the notice has to appear.
    /// </summary>
    [Fact]
    public void Looking_for_friends_in_the_ranking_too_early_shows_a_notice()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager.Instance!.ShowPopupTeamMatchSeasonInfo();
        pilot.WaitUntil("the season is shown", static () => UIWindowManager.Instance!.GetPopup<UITeamMatchSeasonInfo>() is { Alpha: 1f }
            && UIWaitBox.Instance is not { Object.Active: true });
        pilot.WaitSeconds(0.5f);
        UITeamMatchSeasonInfo seasonPopup = UIWindowManager.Instance!.GetPopup<UITeamMatchSeasonInfo>()!;
        // The notice must be hidden first, so that its later appearance is due to the tap.
        Assert.False(seasonPopup.m_noFriends.Active);
        pilot.Tap("TabFriends");
        pilot.WaitUntil("no friend has played", () => seasonPopup.m_noFriends.Active);
    }

    /// <summary>The team's player may start over while the match is still waiting for golfers.</summary>
    [Fact]
    public void A_team_deleted_after_the_match_began_still_plays()
    {
        // The player doesn't own this golfer, as asserted below, so the match can't fall back on
        // the player's own data for him.
        const eCHAR_TYPE Captain = eCHAR_TYPE.D06;
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        Assert.False(CharacterSlotManager.Instance.hasCharacterSlotFormal(Captain));
        // The key isn't one of the house players', and the captain's profile and deck are put in
        // by hand: what the match knows of this team comes from this object.
        var team = new TeamMatchUserInfo { userName = "Gone", vexaKey = LoginData.Instance.playerID + 1, firstCharacter = Captain };
        (team.dicEnemyFriendProfile[Captain], team.dicEnemyPlayDeckInfo[Captain]) =
            (new FriendCharacterProfile { charType = Captain, level = 1 }, new PLAY_DECK_INFO { charType = Captain });
        UIWindowManager.Instance!.ShowPopupTeamMatchGameSelect(team, new Metadata { { "STAGE", 1015 }, { "otherUserInfo", team } });
        pilot.WaitSeconds(0.5f);
        pilot.Tap("AutoDeploy");
        pilot.WaitUntil("the match can be played",
            static () => UIWindowManager.Instance!.GetPopup<UITeamMatchSelectPopup>()!.m_memberSelect.m_GameStartBtn.Interactable);
        pilot.Tap("GameStart");
        // The pattern fails while there is no save data and matches once red has all 9 holes.
        // Calculating them takes time, hence the limit of 60 seconds.
        pilot.WaitUntil("all holes are calculated",
            static () =>
                TeamMatchModeDataManager.Instance.SaveData is
                {
                    ContinueType: TeamMatchLocalSaveData.eCONTINUE_TYPE.INGAME,
                    RedData.ShotDatas.Count: 9
                }, 60f);
    }

    /// <summary>Otherwise, it would show a present that can't be taken.</summary>
    [Fact]
    public void The_ladder_stays_closed_until_the_server_has_sent_the_season()
    {
        var clock = new AdjustableClock();
        clock.AdvanceTo(DayOfWeek.Monday);
        // Moves the clock to 00:30 of the same day. At 14:20, for example, the offset changes by
        // 0:30 - 14:20 = -13:50.
        clock.Offset += TimeSpan.FromMinutes(30) - clock.GetUtcNow().TimeOfDay; // between two seasons
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        // Opens the mode itself, so that a locked mode can't be the reason why the ladder stays
        // closed.
        ModeLevelChecker.SetOpen(eMENU_MODE.TEAMMATCH_MAIN);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.PROGRESS);
        pilot.WaitUntil("the prizes are shown", static () => UIWindowManager.Instance!.GetMenu<UIProgress>() is not null);
        // The game's time becomes 01:30 while the server's clock stays at 00:30. The game thus
        // believes that a season is running, which the next line confirms, but has received none.
        TimeManager.Instance.SetStartTimeAsLogin(clock.GetUtcNow().AddHours(1).UtcDateTime.DBTIMESTAMP());
        Assert.False(TeamMatchManager.Instance.CheckTeamMatchFinishTime());
        pilot.WaitSeconds(1f);
        pilot.Tap("TeamTab");
        pilot.WaitSeconds(0.5f);
        Assert.False(UIWindowManager.Instance!.GetMenu<UIProgress>()!.m_Team.Object.Active);
    }
}
