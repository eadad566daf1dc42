using System.Numerics;
using Plumefrolic.Pilot;
using Q4;
using Q4.GAME;
using Record = Q4.GAME.Record;

namespace Plumefrolic.Tests;

public sealed class ResultTests : GolferTest
{
    [Theory]
    [InlineData(4, 5, 3, 75)]
    [InlineData(0, 9, 0, 0)]
    public void Fairways_count_only_on_holes_that_have_one(int parFours, int parThrees, int hitFairways, int percent)
    {
        var holes = new List<Record>();
        for (int i = 0; i < parFours; i++) holes.Add(new Record { mPar = 4, mFairwayOn = i < hitFairways });
        for (int i = 0; i < parThrees; i++) holes.Add(new Record { mPar = 3, mFairwayOn = true });
        Assert.Equal(percent, ScoreCardTotals.Compute(holes).FairwayPercent);
    }

    [Fact]
    public void The_board_explains_every_bird_point()
    {
        ScriptedGolfer.PlayHole(Pilot, 1);
        Pilot.WaitUntil("the next hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 2, 60f);
        RoundingRecord round = RoomManager.Instance.m_tMyPlayer.mRoundingRecords;
        float explainedPoints = InGameDataManager.GetDetailedMyBirdpointCountRecords(round, CTerrain.Instance.mCurStage)
            .Sum(static entry => entry.Count * CGamePoint.GetGamePointValue(entry.Kind));
        Assert.True(explainedPoints > 0f);
        Assert.Equal(round.TotalBirdPoint, explainedPoints);
        Assert.Equal(round.mRecords.GetHoleRecord(1)!.mBirdPoint,
            InGameDataManager.GetDetailedMyBirdpointRecords(round, CTerrain.Instance.mCurStage).Sum(static entry => entry.Points[0]));
    }

    /// <summary>
    /// Where all players play at once, a player who has finished the hole reads the card while the others are still playing.
    /// </summary>
    [Fact]
    public void The_score_card_and_the_cards_beside_it_count_the_same_holes()
    {
        RoomManager room = RoomManager.Instance;
        room.NetworkType = eNETWORK_TYPE.MULTI;
        room.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(
            new ShotRecord { mHole = 1, mPar = 4, mShotCount = 3, mScore = -1, mHoleOut = true });
        var card = (UIHoleResult)UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.INGAME)!;
        UIScoreRow ownRow = card.m_ScoreBoard.m_PlayerPrefab;
        Assert.Equal(("3", CUtil.GetParText(room.GetScore(room.m_tMyPlayer))), (ownRow.Cells[0].m_Text.text, ownRow.m_Score!.Content));
        Assert.Equal("BIRDIE", card.m_Result.Content);
    }

    /// <summary>Only a watcher still sees the card then.</summary>
    [Fact]
    public void The_card_of_a_round_that_everybody_has_left_says_so()
    {
        MatchModeManager.Instance.SetServerResultData(new NetMessage.sGAME_NOT_GAME_RESULT { gameResult = NetMessage.eRESULT.NOTPLAY });
        var card = (UIHoleResult)UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.ROUND_FINISH)!;
        UIScoreRow row = card.m_ScoreBoard.m_PlayerPrefab;
        Assert.Equal((true, false, "ROUND OVER"), (row.m_GaveUp!.Object.Active, row.m_Score!.Object.Active, card.m_Result.Content));
    }

    /// <summary>The player looks at one after the other, maybe in the middle of a hole.</summary>
    [Fact]
    public void All_boards_of_a_card_tell_the_same_points()
    {
        Records records = RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords;
        records.PushShotRecord(new ShotRecord { mHole = 1, mPar = 4, mShotCount = 4, mHoleOut = true });
        records.HoleEnd(45f);
        var stroke = new ShotRecord { mHole = 2, mPar = 5, mShotCount = 1 };
        stroke.AddBirdPoint(NetMessage.eSHOT_COMPENSATION.PERFECTSHOT, 8f);
        records.PushShotRecord(stroke);
        var card = (UIHoleResult)UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.INGAME)!;
        Pilot.WaitSeconds(0.5f);
        (UIScoreBoard strokes, UIBirdPointBoard points) = (card.m_ScoreBoard, card.m_BirdPointBoard);
        Assert.Equal((strokes.m_ParNo.m_Sum!.text, strokes.m_PointTotal.Content),
            (points.m_ParNo.m_Sum!.text, points.m_TotalBirdPointInfo.m_Sum!.text));
        Assert.Equal(["45", "·"], strokes.m_ByHole.m_Points.Cells.Take(2).Select(static cell => cell.m_Text.text));
    }

    /// <summary>A wide window has a wide card.</summary>
    [Fact]
    public void A_holes_earnings_appear_below_its_number_on_wide_cards_too()
    {
        RoundingRecord round = RoomManager.Instance.m_tMyPlayer.mRoundingRecords;
        round.mRecords.PushHoleRecord(new Record { mHole = 1, mPar = 4, mShotCount = 4, mHoleOut = true });
        var card = (UIHoleResult)UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.INGAME)!;
        Pilot.WaitSeconds(0.5f);
        (UIScoreBoard strokes, UIBirdPointBoard points) = (card.m_ScoreBoard, card.m_BirdPointBoard);
        strokes.m_Card.SizeDelta += new Vector2(400f, 0f);
        points.Rect.SizeDelta += new Vector2(400f, 0f);
        points.Init(RoomManager.Instance.m_tMyPlayer, CTerrain.Instance.mCurStage);
        points.Object.Active = true;
        Pilot.Step(3);
        Assert.Equal(GetLastColumnX(strokes.m_HoleNo), GetLastColumnX(strokes.m_PlayerPrefab), tolerance: 1f);
        Assert.Equal(GetLastColumnX(points.m_HoleNo), GetLastColumnX(points.m_HoleSlot.birdpointArray), tolerance: 1f);

        float GetLastColumnX(UIScoreRow line) => UIMoneySkillEffect.GetCenterOnLayer(line.Cells[^1].Rect, card.Rect).X;
    }

    /// <summary>A round without pay has no result screen that would hide them.</summary>
    [Fact]
    public void The_last_holes_results_disappear_when_a_golfer_says_goodbye()
    {
        UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.ROUND_FINISH);
        Pilot.WaitSeconds(0.5f);
        Pilot.Tap("OnClickNext");
        Pilot.WaitUntil("the golfer says goodbye", static () => Golfer.PlayerState == pv.PLAYERSTATE.PS_CEREMONY, 10f);
        UIInGame hud = UIWindowManager.Instance.InGame!;
        Assert.Equal((false, false), (hud.GetGameUI<UIInGameHoleInfo>()!.IsActive, hud.CurrentUINameCardGroup!.IsActive));
    }

    [Fact]
    public void The_last_score_card_leads_to_the_lobby()
    {
        var card = (UIHoleResult)UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.ROUND_FINISH)!;
        Pilot.WaitSeconds(0.5f);
        Pilot.Tap("OnClickNext");
        card.NextButton();
        Pilot.WaitUntil("the lobby is open", static () => GamePilot.IsInLobby, 60f);
        Pilot.WaitSeconds(0.5f);
        Assert.True(UIWindowManager.Instance.CurrentMenuBase is UIMainMenu { IsActive: true });
        Assert.Empty(Pilot.Errors);
    }
}
