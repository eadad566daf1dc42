namespace Plumefrolic.Server;

/// <summary>A player's statistics in a round besides the score. All games that see the strokes calculate the same values.</summary>
/// <param name="PerfectShots">Perfect shots in a row. Putts don't interrupt them, but a missed turn does.</param>
/// <param name="SavedSeconds">The seconds that the player didn't need on this hole, in rounds where they count.</param>
/// <param name="SpareSeconds">The seconds that were left in the player's last turn.</param>
/// <param name="UsedSkills">The number of special skills used in the whole round.</param>
/// <param name="MissedHoles">A bit for each hole on which the ball that the player brought wasn't holed.</param>
sealed record Form(int PerfectShots = 0, int SavedSeconds = 0, int SpareSeconds = 0, int UsedSkills = 0, SKILL LastSkill = SKILL.NONE,
    int MissedHoles = 0)
{
    public Form AddStroke(SHOT_INFO1 shot, int secondsLeft) => shot.skill2 is SKILL.NONE or SKILL.COUNT ? this with
    {
        SpareSeconds = secondsLeft
    }
        : this with { SpareSeconds = secondsLeft, UsedSkills = UsedSkills + 1, LastSkill = shot.skill2 };

    public Form AddResult(SHOT_INFO_EX shot, int secondsSaved) => this with
    {
        SavedSeconds = SavedSeconds + secondsSaved,
        PerfectShots = shot.IsPutt() ? PerfectShots : (eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.PERFECT ? PerfectShots + 1 : 0,
    };

    public Form AddMissedTurn() => this with { PerfectShots = 0, SpareSeconds = 0 };

    public PLAYER_FORM Describe(long player, bool isOnHole) => new()
    {
        userVexaKey = player, perfectShots = PerfectShots, savedSeconds = isOnHole
            ? SavedSeconds : 0, spareSeconds = SpareSeconds, usedSkills = UsedSkills, lastSkill = (int)LastSkill,
        missedHoles = MissedHoles,
    };
}
