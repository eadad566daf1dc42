namespace Plumefrolic.Server;

/// <summary>A player's statistics in a round besides the score. All games that see the strokes calculate the same values.</summary>
/// <param name="PerfectShots">Perfect shots in a row. Putts don't interrupt them, but a missed turn does.</param>
/// <param name="Saved">The seconds that the player didn't need on this hole, in rounds where they count.</param>
/// <param name="Spare">The seconds that were left in the player's last turn.</param>
/// <param name="UsedSkills">The number of special skills used in the whole round.</param>
/// <param name="MissedHoles">A bit for each hole on which the ball that the player brought wasn't holed.</param>
sealed record Form(int PerfectShots = 0, int Saved = 0, int Spare = 0, int UsedSkills = 0, SKILL LastSkill = SKILL.NONE,
    int MissedHoles = 0)
{
    public Form Strike(SHOT_INFO1 shot, int left) => shot.skill2 is SKILL.NONE or SKILL.COUNT ? this with { Spare = left }
        : this with { Spare = left, UsedSkills = UsedSkills + 1, LastSkill = shot.skill2 };

    public Form Land(SHOT_INFO_EX shot, int saved) => this with
    {
        Saved = Saved + saved,
        PerfectShots = shot.IsPutt() ? PerfectShots : (eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.PERFECT ? PerfectShots + 1 : 0,
    };

    public Form Miss() => this with { PerfectShots = 0, Spare = 0 };

    public PLAYER_FORM Describe(long player, bool isOnHole) => new()
    {
        userVexaKey = player, perfectShots = PerfectShots, savedSeconds = isOnHole
            ? Saved : 0, spareSeconds = Spare, usedSkills = UsedSkills, lastSkill = (int)LastSkill,
        missedHoles = MissedHoles,
    };
}
