using Q4.GAME;

namespace Plumefrolic;

/// <content>Taking back strokes, by the player or in a story.</content>
public partial class CPlayer
{
    public bool IsShotUnderWay => PlayerState is > PLAYERSTATE.PS_AIM and < PLAYERSTATE.PS_SHOTEND;

    /// <summary>In training rounds, only one stroke in a row can be taken back.</summary>
    public bool CanTakeBack => !IsShotUnderWay && !(Room.IsSingleGameTrainingMode && HoleState.m_bMulliganSkip);

    /// <summary>Takes the last stroke back.</summary>
    public void PlayMulligan()
    {
        if (!CanTakeBack) return;
        HoleState.m_bMulliganSkip = true;
        TakeBackStroke();
    }

    /// <summary>Lets the player repeat a shot in a story, whatever its result.</summary>
    /// <param name="showStory">Whether to repeat the scene before it as well.</param>
    public void PlayRetry(bool showStory)
    {
        if (showStory) CInGameDramaStarter.Instance?.ForgetLastScene();
        TakeBackStroke();
    }

    void TakeBackStroke()
    {
        if (GetNetPlayer() is not { mRoundingRecords: var round }) return;
        FoundSkills.TakeBackSpecialSkills();
        if (round.mRecords.PopShotRecord() is { } removedShot)
        {
            m_nShotResultPerfectShotCounter = removedShot.mPerfectShotsBefore;
            if (m_bMyPlayer) SingleRoundingSave.Instance.RemoveLastShot();
        }
        // the rule for training rounds also holds after a restart
        if (Room.IsSingleGameTrainingMode) round.mRecords.GetLastShotRecord()?.mEnableMulligan = false;
        round.mSpendRecords.FlushSpendItem();
        if (m_bMyPlayer) SingleRoundingSave.Instance.Save(immediate: true); // the stroke stays taken back after a restart
        OpenShotRecord();
        // the announced putt isn't played, and the repeated one is announced again
        Hud?.GetGameUI<UIIngameShow>()?.HideImageText(eShowResultType.PUTTING_ADDRESS);
        SetNextShot(isMulligan: true);
    }
}
