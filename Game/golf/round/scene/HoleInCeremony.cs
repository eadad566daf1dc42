namespace Plumefrolic;

/// <summary>A golfer's reaction to the score of a hole. The harder the shot was, the more the golfer celebrates.</summary>
public readonly record struct HoleInCeremony(PLAYERANIMATION Animation, CAMERA_CEREMONY Camera)
{
    const float ShortDistance = 3f;
    const float LongDistance = 7f;

    /// <param name="roll">0 to 99; varies the reaction to the same score.</param>
    /// <param name="golfer">The golfer, still standing at the place of the last stroke.</param>
    public static HoleInCeremony Choose(eSCORE score, int roll, CPlayer golfer)
    {
        (float distance, bool isHard, bool isVeryShortPutt) =
            (golfer.m_fHoleDistXZ, !golfer.IsPutting() || golfer.IsLongPutting(), golfer.IsVeryShortPutting());
        return score switch
        {
            eSCORE.SCORE_HOLEINONE or eSCORE.SCORE_ALBATROSS => new(PLAYERANIMATION.PA_HOLE_HOLEINONE, CAMERA_CEREMONY.CEREMONY_HOLEIN),
            eSCORE.SCORE_EAGLE when isVeryShortPutt =>
                new(PLAYERANIMATION.PA_PUTTERLONG_SUCCESS, CAMERA_CEREMONY.CEREMONY_PUTTINGLONG_SUCCESS),
            eSCORE.SCORE_EAGLE when distance >= ShortDistance => new(PLAYERANIMATION.PA_HOLE_EAGLE, CAMERA_CEREMONY.CEREMONY_EAGLE),
            eSCORE.SCORE_EAGLE => GetBirdieCeremony(isBig: roll >= 31),
            eSCORE.SCORE_BIRDIE or eSCORE.SCORE_PAR when isVeryShortPutt =>
                new(PLAYERANIMATION.PA_PUTTERSHORT_SUCCESS, CAMERA_CEREMONY.CEREMONY_PUTTERSHORT_SUCCESS),
            eSCORE.SCORE_BIRDIE when isHard || roll >= 31 && distance >= LongDistance || roll >= 71 && distance >= ShortDistance =>
                GetBirdieCeremony(isBig: true),
            eSCORE.SCORE_BIRDIE when distance >= ShortDistance => GetBirdieCeremony(isBig: false),
            eSCORE.SCORE_BIRDIE => new(PLAYERANIMATION.PA_HOLE_PAR02, CAMERA_CEREMONY.CEREMONY_PAR),
            eSCORE.SCORE_PAR when isHard => GetBirdieCeremony(isBig: false),
            eSCORE.SCORE_PAR => new(PLAYERANIMATION.PA_HOLE_PAR, CAMERA_CEREMONY.CEREMONY_PAR),
            eSCORE.SCORE_BOGEY => new(PLAYERANIMATION.PA_HOLE_BOGEY, CAMERA_CEREMONY.CEREMONY_BOGEY),
            _ => new(PLAYERANIMATION.PA_HOLE_DOUBLEBOGEY, CAMERA_CEREMONY.CEREMONY_DBOGEY),
        };
    }

    /// <summary>On the tutorial hole every ball counts as a first stroke, so the reactions to holing it vary.</summary>
    /// <param name="roll">0 to 99.</param>
    public static HoleInCeremony ChooseForTutorial(int roll) => roll switch
    {
        < 50 => new(PLAYERANIMATION.PA_HOLE_HOLEINONE, CAMERA_CEREMONY.CEREMONY_HOLEIN),
        < 75 => new(PLAYERANIMATION.PA_HOLE_EAGLE, CAMERA_CEREMONY.CEREMONY_EAGLE),
        _ => GetBirdieCeremony(isBig: roll % 2 == 1),
    };

    /// <summary>The reaction to the result of a match's hole, whatever the score.</summary>
    public static HoleInCeremony ChooseForMatch(eRESULT result) => result switch
    {
        eRESULT.WINNER => new(PLAYERANIMATION.PA_HOLE_BIRDIE, CAMERA_CEREMONY.CEREMONY_HOLERESULT_WIN_MATCH),
        eRESULT.LOSE => new(PLAYERANIMATION.PA_HOLE_BOGEY, CAMERA_CEREMONY.CEREMONY_HOLERESULT_LOSE_MATCH),
        _ => new(PLAYERANIMATION.PA_HOLE_PAR, CAMERA_CEREMONY.CEREMONY_HOLERESULT_DRAW_MATCH),
    };

    /// <summary>
    /// After a stroke from off the green, two golfers go to the cup for some of their reactions. All others react where they have played.
    /// </summary>
    public bool IsAtCup(CPlayer golfer) => !golfer.IsPutting() && (golfer.mCharType, Camera)
        is (eCHAR_TYPE.D05, CAMERA_CEREMONY.CEREMONY_EAGLE) or (eCHAR_TYPE.D01, CAMERA_CEREMONY.CEREMONY_DBOGEY);

    static HoleInCeremony GetBirdieCeremony(bool isBig) =>
        new(isBig ? PLAYERANIMATION.PA_HOLE_BIRDIE02 : PLAYERANIMATION.PA_HOLE_BIRDIE, CAMERA_CEREMONY.CEREMONY_BIRDIE);
}
