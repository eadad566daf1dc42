/*
 * Tests the season road: where it opens, which level a choice belongs to, when gold can be
 * claimed, how late answers and points are treated and how rows fade. The tests go through
 * OpenSeason, which fixes the game's time, writes a chosen player state into BirdiePassDataManager
 * and opens the menu. They then touch reward cells or push notices in the server's place, and read
 * the result from the manager, the popup, the road or the log.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class SeasonRoadTests : ConnectedLobbyTest
{
    /// <summary>After the player's level comes the next one, for gems. After the last level there is none.</summary>
    [Theory]
    [InlineData(12, 9, 9)]
    [InlineData(12, 12, 12)]
    [InlineData(30, 30, 29)]
    public void The_season_opens_where_the_player_continues(byte level, byte claimedLevel, int expectedLevel)
    {
        // The index counts from zero, so it equals the number of claimed levels: with 9 claimed,
        // index 9 is level 10. With all 30 claimed it stays at 29, the last level.
        Assert.Equal(expectedLevel, OpenSeason(level, claimedLevel).m_scrollRect.CurIndex);
    }

    /// <summary>The road has fewer rows than levels. Each row shows one level after the other, even while a window covers them.</summary>
    [Fact]
    public void A_reward_choice_is_taken_from_the_touched_level()
    {
        UIBirdiePassRewardDetailsItem rewardCell = OpenSeason(30, 29).m_scrollRect.GetCurIdxComponent<UIBirdiePassRewardItem>()!.m_Free;
        rewardCell.OnClickRewardItem();
        pilot.WaitUntil("there is a choice", static () => UIWindowManager.Instance!.GetPopup<UIBirdiePassSelectPackagePopup>() is not null);
        pilot.WaitSeconds(0.5f);
        UIBirdiePassSelectPackagePopup choicePopup = UIWindowManager.Instance!.GetPopup<UIBirdiePassSelectPackagePopup>()!;
        Assert.False(choicePopup.m_buyButton.Interactable);
        // Gives the touched cell the first reward while the popup is open, as when a row moves on
        // to another level. The purchase must still name level 30, so the popup can't go by what
        // the cell shows now.
        rewardCell.Show(BirdiePassDataManager.Instance.GetRewards(eBIRDIE_PASS_REWARD_TYPE.FREE).First());
        choicePopup.Object.GetAllInChildren<UIBirdiePassSelectPackageItem>()[1].Object.Get<Q4Toggle>()!.IsOn = true;
        choicePopup.OnClickBuy();
        Assert.Equal(30, BirdiePassDataManager.Instance.PacketSentRewardData.m_birdiePassLevel);
    }

    /// <summary>Without the pass, the choice on its track can only be viewed.</summary>
    [Fact]
    public void A_choice_that_can_only_be_viewed_is_not_called_the_players()
    {
        UIBirdiePassRewardItem lastLevel = OpenSeason(30, 29).m_scrollRect.GetCurIdxComponent<UIBirdiePassRewardItem>()!;
        Assert.Equal(CTextData.GetText("SELECT_PACKAGE_POPUP_02").Replace("{0}", "30"), ReadChoiceText(lastLevel.m_Free));
        Assert.Equal(CTextData.GetText("SELECT_PACKAGE_POPUP_01").Replace("{0}", "30"), ReadChoiceText(lastLevel.m_Birdie));

        string ReadChoiceText(UIBirdiePassRewardDetailsItem rewardCell)
        {
            rewardCell.OnClickRewardItem();
            pilot.WaitUntil("the choice is shown",
                static () => UIWindowManager.Instance!.GetPopup<UIBirdiePassSelectPackagePopup>() is not null);
            pilot.WaitSeconds(0.5f);
            UIBirdiePassSelectPackagePopup choicePopup = UIWindowManager.Instance!.GetPopup<UIBirdiePassSelectPackagePopup>()!;
            choicePopup.OnClose();
            // Without this wait, the next call could find the closing popup and read the text of
            // the wrong track.
            pilot.WaitUntil("the choice is gone",
                static () => UIWindowManager.Instance!.GetPopup<UIBirdiePassSelectPackagePopup>() is null);
            return choicePopup.m_infoText.text;
        }
    }

    /// <summary>The first level pays 500 gold. What doesn't fit into the purse would be lost.</summary>
    [Theory]
    [InlineData(999_999_499, true)]
    [InlineData(999_999_500, false)]
    public void Gold_waits_on_the_road_until_the_purse_has_room(uint gold, bool isClaimed)
    {
        // The purse holds up to 999,999,999: 999,999,499 plus 500 just reaches that, while one
        // gold more would make 1,000,000,000, and then no request may appear in the log.
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.GOLD, gold);
        OpenSeason(1, 0).m_scrollRect.GetCurIdxComponent<UIBirdiePassRewardItem>()!.m_Free.OnClickRewardItem();
        pilot.Step(5);
        Assert.Equal(isClaimed, logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_BIRDIE_PASS_REWARD}"));
    }

    /// <summary>
    /// After a reconnection, the road is requested again. If the player takes a prize before that answer arrives, the answer is held back
    /// until the prize has come.
    /// </summary>
    [Fact]
    public void A_prize_stays_taken_when_an_older_road_arrives()
    {
        OpenSeason(3, 0);
        CNetwork network = CNetwork.Instance;
        // Makes the sequence wait for the reward answer, so that the mission answer, though pushed
        // first, is held behind it. That older answer sets no freeRewardLevel and must not undo
        // the 1 from the reward answer.
        using (TriggerSequenceHandle sequence = network.mSeqProcess.BeginTriggerSequence()!)
            sequence.PushWaitTrigger(eSERVER_GAME_ANS.GAME_ANS_BIRDIE_PASS_REWARD);
        network.PushNotice(
            new sGAME_ANS_BIRDIE_PASS_MISSION { birdiePassInfo = new BIRDIE_PASS_INFO { birdiePassId = 16, seasonPoint = 120 } });
        network.PushNotice(
            new sGAME_ANS_BIRDIE_PASS_REWARD
            {
                birdiePassInfo =
                new BIRDIE_PASS_INFO { birdiePassId = 16, seasonPoint = 120, freeRewardLevel = 1 }
            });
        pilot.WaitSeconds(0.5f);
        Assert.Equal(1, BirdiePassDataManager.Instance.BirdiePassServerInfo!.freeRewardLevel);
    }

    /// <summary>The points for the login on the next season's first day arrive before the game has left the old season.</summary>
    [Theory]
    [InlineData(-1, 130)]
    [InlineData(0, 120)]
    public void Next_seasons_points_do_not_move_the_player_in_this_one(int seconds, int points)
    {
        OpenSeason(3, 0);
        BirdiePassDataManager passManager = BirdiePassDataManager.Instance;
        // The season's end is exclusive: a mission completed one second before it adds 10 to the
        // 120 points of level 3, while one completed exactly at the end adds nothing.
        CNetwork.Instance.PushNotice(new sGAME_NOT_BIRDIE_PASS_MISSION_UPDATE
        {
            updateMissionInfo = new BIRDIE_PASS_MISSION_INFO
            {
                missionID = 1, missionCount = 1,
                missionCompleteTime = passManager.SeasonRuleData!.EndDateTime.AddSeconds(seconds).DBTIMESTAMP()
            },
            addedSeasonPoint = 10,
        });
        pilot.Step(5);
        Assert.Equal(points, passManager.BirdiePassServerInfo!.seasonPoint);
    }

    [Theory]
    [InlineData(0.2f, 1f)]
    [InlineData(0.45f, 0.5f)]
    [InlineData(0.7f, 0f)]
    public void Levels_fade_where_the_road_is_cut_off(float hiddenFraction, float alpha)
    {
        InfinityScrollView road = OpenSeason(12, 9).m_scrollRect;
        // Replaces the position the road opened at, so that the given share of the first row's
        // width is cut off. No step follows before alpha is read, so it must be right as soon as
        // the position is set.
        road.ScrollPosition = hiddenFraction * road.m_CellTemplates[0].Rect.Size.X;
        Assert.Equal(alpha, road.DrawObject[0].Object.Get<Engine.UIGroup>()!.Alpha, 0.01f);
        Assert.Equal(1f, road.DrawObject[1].Object.Get<Engine.UIGroup>()!.Alpha);
    }

    UIBirdiePass OpenSeason(byte level, byte claimedLevel)
    {
        // Set before the data and the menu, so that both meet the same date whatever day the test
        // runs.
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 3, 4, 12, 0, 0).DBTIMESTAMP());
        // A level takes 60 points and level 1 starts at 0, so level 3 has 120 and level 30 has
        // 1740.
        BirdiePassDataManager.Instance.SetServerInfo(
            new BIRDIE_PASS_INFO { birdiePassId = 16, seasonPoint = (level - 1) * 60, freeRewardLevel = claimedLevel }, []);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.BIRDIE_PASS);
        pilot.WaitUntil("the season is open", static () => UIWindowManager.Instance.GetMenu<UIBirdiePass>() is not null);
        return UIWindowManager.Instance.GetMenu<UIBirdiePass>()!;
    }
}
