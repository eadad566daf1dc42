using Q4.GAME;

namespace Plumefrolic;

/// <content>Strokes that are taken back, by the player or by a story.</content>
public partial class CPlayer
{
    public bool IsShotUnderWay => PlayerState is > PLAYERSTATE.PS_AIM and < PLAYERSTATE.PS_SHOTEND;

    /// <summary>Where rounds count, no more than one stroke may be taken back at a time.</summary>
    public bool MayTakeBack => !IsShotUnderWay && !(Room.IsSingleGameTrainingMode && ThisHole.m_bMulliganSkip);

    /// <summary>Takes the last stroke back.</summary>
    public void PlayMulligan()
    {
        if (!MayTakeBack) return;
        ThisHole.m_bMulliganSkip = true;
        TakeBackStroke();
    }

    /// <summary>A story lets the player try the same shot again, whatever has come of it.</summary>
    /// <param name="showStory">With the scene that led to it.</param>
    public void PlayRetry(bool showStory)
    {
        if (showStory) CInGameDramaStarter.Instance?.ForgetLastScene();
        TakeBackStroke();
    }

    void TakeBackStroke()
    {
        if (GetNetPlayer() is not { mRoundingRecords: var round }) return;
        Found.TakeBackSpecialSkills();
        if (round.mRecords.PopShotRecord() is { } undone)
        {
            m_nShotResultPerfectShotCounter = undone.mPerfectShotsBefore;
            if (m_bMyPlayer) SingleRoundingSave.Instance.ForgetShot();
        }
        round.mSpendRecords.FlushSpendItem();
        if (m_bMyPlayer) SingleRoundingSave.Instance.Save(immediate: true); // it stays so after a restart
        OpenShotRecord();
        // that putt never comes, and the one before has its own word
        Hud?.GetGameUI<UIIngameShow>()?.HideImageText(eShowResultType.PUTTING_ADDRESS);
        SetNextShot(isMulligan: true);
    }
}
