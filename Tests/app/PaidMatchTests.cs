using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A match against the computer that the server pays for.</summary>
public sealed class PaidMatchTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public PaidMatchTests()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        CommonSteps.StartMatch();
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }

    public void Dispose() => pilot.Dispose();

    static UIRoundResultMatch ResultWindow => (UIRoundResultMatch)UIWindowManager.Instance!.InGame!.UiRoundResultGroup!;

    [Fact]
    public void The_end_of_a_match_names_the_winner_and_returns_to_the_lobby()
    {
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.AddSingleMatchHoleResult(1, eRESULT.WINNER);
        ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).FinishRound();
        CommonSteps.WaitForPay(pilot);
        Assert.True(ResultWindow.m_ImgWin.Active);
        Assert.Equal(0f,
            CUtil.GetDistXZ(CTerrain.Instance.GetAwardTransform(0)!.Position, CPlayerManager.MyPlayerInstance()!.Transform.Position), 0.1f);
        pilot.Tap("NextButton");
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
    }

    /// <summary>The server doesn't know this meal, as if it had just ended.</summary>
    [Fact]
    public void The_shown_points_are_those_that_the_server_has_paid()
    {
        EatAndPlayHole();
        ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).FinishRound();
        CommonSteps.WaitForPay(pilot);
        pilot.WaitSeconds(1f);
        Assert.Equal(("22", ""),
            (ResultWindow.m_BirdPointBoard.m_BirdPointTotalText.Content, ResultWindow.m_BirdPointBoard.m_BirdPointBonusText.text));
        UIWindowManager.Instance!.ShowHoleResult(eHOLE_RESULT_MODE.ROUND_RESULT);
        Assert.Equal("15 (+7)", UIWindowManager.Instance.HoleResult!.m_BirdPointBoard.m_TotalBirdPointInfo.m_Sum!.text);
    }

    /// <summary>Adds a hole for 15 points, with a meal that increases them.</summary>
    static void EatAndPlayHole()
    {
        ItemManager.Instance.setServerRewardInfo(new ITEM_INFO
        {
            itemType = (byte)eITEM_TYPE.BUFF, itemId = 480004,
            expirationTime = TimeManager.Instance.GetCurrentTime().AddHours(1).DBTIMESTAMP(),
        });
        CPlayerManager.MyPlayerInstance()!.SetAbility();
        var par = (byte)CTerrain.Instance.GetParNumber();
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.PushHoleRecord(new Q4.GAME.Record
        {
            mHole = 1, mPar = par, mShotCount = par, mHoleOut = true, mBirdPoint = 15f,
        });
    }

    [Fact]
    public void Giving_a_match_up_shows_it_as_lost()
    {
        EatAndPlayHole();
        MatchModeManager.UpdateLosingStreak(eRESULT.LOSE);
        int losingStreak = MatchModeManager.LosingStreak;
        UIWindowManager.Instance!.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE,
            RoomManager.Instance.SingleGameMode)!.OnClickLeave();
        pilot.WaitUntil("the card is shown", static () => UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }, 60f);
        Assert.Equal("15", UIWindowManager.Instance.HoleResult!.m_BirdPointBoard.m_TotalBirdPointInfo.m_Sum!.text);
        UIWindowManager.Instance.HoleResult.NextButton();
        CommonSteps.WaitForPay(pilot);
        Assert.Equal((true, true, losingStreak),
            (ResultWindow.m_ImgLose.Active, ResultWindow.m_RewardNothing.Active, MatchModeManager.LosingStreak));
    }

    /// <summary>The match counts as played, but leaving matches must not lead to easier opponents.</summary>
    [Fact]
    public void A_match_not_resumed_after_the_next_login_is_lost()
    {
        MatchModeManager.UpdateLosingStreak(eRESULT.LOSE);
        int losingStreak = MatchModeManager.LosingStreak;
        pilot.Quit();
        CommonSteps.GiveUpRound(pilot);
        Assert.Equal((false, losingStreak), (MatchModeManager.Instance.IsFirstMatchGame, MatchModeManager.LosingStreak));
    }
}
