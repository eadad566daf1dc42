namespace Plumefrolic;

/// <content>Points for the strike appear while the ball still flies; points for its final position come later.</content>
public sealed partial class SceneMainGame
{
    /// <summary>The golfer has already recorded the stroke.</summary>
    void OnGameNotGameShot2(sGAME_NOT_GAME_SHOT2 msg)
    {
        if (CPlayerManager.GetRoomPlayerByVexaID(msg.shotPlayerVexaKey) is not { m_bMain: true } golfer) return;
        if (!Room.IsSwitchMatchGame) StartBirdPoint(golfer);
        else if (golfer.m_bMyPlayer && msg.remainTime > 0) HudTexts?.ShowTimePoint(msg.remainTime); // saved time is what counts there
    }

    static void StartBirdPoint(CPlayer golfer)
    {
        if (!Room.IsShowBirdPoint || !golfer.m_bMyPlayer && !Room.IsMultiStrokeRule) return;
        if (golfer.GetNetPlayer()?.mRoundingRecords is not { } round || round.mRecords.GetLastShotRecord() is not { } last) return;
        float total = round.TotalBirdPointExceptLastBound;
        float toCup = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, Terrain.GetHolePos());
        HudTexts?.ShowBirdPoint(BirdPointType.SHOT, last.GetBirdPointList(), total, remainDistance: 0f, toCup, teeShotGapDistance: 0f);
        if (golfer.GetNetPlayer() == UIScoreBoard.DisplayedPlayer)
            UIWindowManager.Instance?.InGame?.GetGameUI<UIBirdPoint>()?.SetGamePoint(total);
    }
}
