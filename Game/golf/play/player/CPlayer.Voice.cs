namespace Plumefrolic;

/// <content>Of all golfers only the one with the turn speaks, and it lets its caddie finish.</content>
public partial class CPlayer
{
    public override void PlayAnimationVoice(PLAYERANIMATION ani, double petvoicetime)
    {
        if (!m_bMain || PlayerState is PLAYERSTATE.PS_INIT or PLAYERSTATE.PS_COUNT) return;
        PLAYERANIMATION said = ani switch
        {
            PLAYERANIMATION.PA_PUTTERLONG_SUCCESS when IsShortPutting() => PLAYERANIMATION.PA_PUTTERSHORT_SUCCESS,
            PLAYERANIMATION.PA_HOLE_HOLEINONE when GetCurHoleScore() == eSCORE.SCORE_ALBATROSS => PLAYERANIMATION.PA_HOLE_ALBATROSS,
            >= PLAYERANIMATION.PA_HOLE_EAGLE and <= PLAYERANIMATION.PA_HOLE_PAR02 => WordsFor(ani),
            _ => ani,
        };
        base.PlayAnimationVoice(said, m_CPet?.m_fAnimationVoiceTime ?? petvoicetime);
    }

    /// <summary>
    /// A gesture of joy may belong to another score, but never the words. A match may end a hole whose ball isn't in: it has none.
    /// </summary>
    PLAYERANIMATION WordsFor(PLAYERANIMATION gesture) => (IsBallIn ? GetCurHoleScore() : eSCORE.SCORE_NONE) switch
    {
        eSCORE.SCORE_EAGLE => PLAYERANIMATION.PA_HOLE_EAGLE,
        eSCORE.SCORE_BIRDIE => PLAYERANIMATION.PA_HOLE_BIRDIE,
        eSCORE.SCORE_PAR => PLAYERANIMATION.PA_HOLE_PAR,
        _ when gesture is PLAYERANIMATION.PA_HOLE_PAR or PLAYERANIMATION.PA_HOLE_PAR02 => PLAYERANIMATION.PA_HOLE_BOGEY,
        _ => gesture,
    };

    bool IsBallIn => m_bShotResultIsHoleIn || GetNetPlayer()?.mRoundingRecords.mRecords.IsHoleOut(Terrain.GetHoleIndex()) == true;
}
