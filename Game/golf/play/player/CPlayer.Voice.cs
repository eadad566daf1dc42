namespace Plumefrolic;

/// <content>Only the golfer with the turn speaks, and lets its caddie finish first.</content>
public partial class CPlayer
{
    public override void PlayAnimationVoice(PLAYERANIMATION ani, double petvoicetime)
    {
        if (!m_bMain || PlayerState is PLAYERSTATE.PS_INIT or PLAYERSTATE.PS_COUNT) return;
        PLAYERANIMATION voice = ani switch
        {
            PLAYERANIMATION.PA_PUTTERLONG_SUCCESS when IsShortPutting() => PLAYERANIMATION.PA_PUTTERSHORT_SUCCESS,
            PLAYERANIMATION.PA_HOLE_HOLEINONE when GetCurHoleScore() == eSCORE.SCORE_ALBATROSS => PLAYERANIMATION.PA_HOLE_ALBATROSS,
            >= PLAYERANIMATION.PA_HOLE_EAGLE and <= PLAYERANIMATION.PA_HOLE_PAR02 => ChooseVoice(ani),
            _ => ani,
        };
        base.PlayAnimationVoice(voice, m_CPet?.m_fAnimationVoiceTime ?? petvoicetime);
    }

    /// <summary>
    /// A celebration may belong to another score, but the spoken line always fits. A match can end a hole before the ball is in; then there
    /// is no score.
    /// </summary>
    PLAYERANIMATION ChooseVoice(PLAYERANIMATION gesture) => (IsBallInCup ? GetCurHoleScore() : eSCORE.SCORE_NONE) switch
    {
        eSCORE.SCORE_EAGLE => PLAYERANIMATION.PA_HOLE_EAGLE,
        eSCORE.SCORE_BIRDIE => PLAYERANIMATION.PA_HOLE_BIRDIE,
        eSCORE.SCORE_PAR => PLAYERANIMATION.PA_HOLE_PAR,
        _ when gesture is PLAYERANIMATION.PA_HOLE_PAR or PLAYERANIMATION.PA_HOLE_PAR02 => PLAYERANIMATION.PA_HOLE_BOGEY,
        _ => gesture,
    };

    bool IsBallInCup => m_bShotResultIsHoleIn || GetNetPlayer()?.mRoundingRecords.mRecords.IsHoleOut(Terrain.GetHoleIndex()) == true;
}
