using System.Collections;

namespace Plumefrolic;

/// <content>Strokes that are taken back, by the player or by a lesson.</content>
public partial class CPlayer
{
    /// <summary>Seconds in which a missed lesson sinks in.</summary>
    const float RetryDelay = 2f;

    /// <summary>No stroke has been played since the last one was taken back.</summary>
    bool m_bMulliganSkip;

    bool IsShotUnderWay => PlayerState is > PLAYERSTATE.PS_AIM and < PLAYERSTATE.PS_SHOTEND;

    /// <summary>Where rounds count, no more than one stroke may be taken back at a time.</summary>
    public bool MayTakeBack => !IsShotUnderWay && !(Room.IsSingleGameTrainingMode && m_bMulliganSkip);

    /// <summary>Takes the last stroke back.</summary>
    public void PlayMulligan()
    {
        if (!MayTakeBack) return;
        m_bMulliganSkip = true;
        TakeBackSpecialSkills();
        TakeBackStroke();
    }

    /// <summary>A lesson lets the player try the same shot again.</summary>
    public void PlayRetry() => TakeBackStroke();

    /// <summary>The same, once the shot's words have been read.</summary>
    public IEnumerator PlayRetryCoroutine()
    {
        yield return Wait.Seconds(RetryDelay);
        while (Hud?.GetGameUI<UIIngameShow>()?.IsShow == true) yield return null;
        PlayRetry();
    }

    void TakeBackStroke()
    {
        if (GetNetPlayer() is not { mRoundingRecords: var round }) return;
        round.mRecords.PopShotRecord();
        round.mSpendRecords.FlushSpendItem();
        OpenShotRecord();
        SetNextShot(isMulligan: true);
    }
}
