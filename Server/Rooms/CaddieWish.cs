using static NetMessage.eCADDIE_MISSION;

namespace Plumefrolic.Server;

/// <summary>
/// The wish that both players' caddies have on a hole of a match. The room checks whether it is fulfilled, because only the room knows both
/// balls. In ranked matches, a fulfilled wish increases the rewards; between friends, the caddie is only happy.
/// </summary>
/// <param name="rule">The row with the reward.</param>
sealed class CaddieWish(TableRow row, TableRow rule)
{
    readonly eCADDIE_MISSION kind = Enum.Parse<eCADDIE_MISSION>(row.Text("MISSION"));

    /// <summary>In seconds, metres or putts, depending on the wish.</summary>
    readonly int limit = row.Int("MISSION_EXTRA");

    readonly int maxCount = row.Int("COUNT");

    public int Id { get; } = row.Int("ID");

    public int Rule { get; } = rule.Int("ID");

    /// <summary>Whether a wish can be fulfilled on a hole. For example, there is no skill to find on a par 3.</summary>
    public static bool IsPossible(TableRow wish, int par, bool hasSkillBox) =>
        wish.Text("MISSION") != nameof(SKILL_GET) || par > 3 && hasSkillBox;

    /// <summary>Checks a stroke whose end is known.</summary>
    /// <param name="seconds">How long the player took for the stroke.</param>
    /// <returns>False if the stroke didn't help to fulfil the wish.</returns>
    public bool CountStroke(HolePlay play, HolePlay other, int par, int seconds)
    {
        if (play.FulfilledWishes >= maxCount || play.Last is not { } shot || !IsFulfilled(shot, play, other, par, seconds)) return false;
        play.FulfilledWishes++;
        return true;
    }

    bool IsFulfilled(SHOT_INFO_EX shot, HolePlay play, HolePlay other, int par, int seconds) => kind switch
    {
        GREEN_FIRST => IsOnGreen(shot) && !other.IsHoled && !(other.Last is { } otherShot && IsOnGreen(otherShot)),
        SKILL_GET => play.HasFoundSkill,
        PAR => play.IsHoled && play.Strokes <= par,
        BIRDIE => play.IsHoled && play.Strokes < par,
        TIME => seconds <= limit,
        SHOT_PERFECT => !shot.IsPutt() && (eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.PERFECT,
        APPROACH => IsOnGreen(shot) && shot.remainDistance < limit,
        SHOT_PUTTING => play.IsHoled && play.Strokes <= par && play.Tally.Putts <= limit,
        _ => false,
    };

    /// <summary>A ball in the cup has reached the green, too.</summary>
    static bool IsOnGreen(SHOT_INFO_EX shot) => (eTERRAIN_TYPE)shot.endAreaType is eTERRAIN_TYPE.GREEN or eTERRAIN_TYPE.HOLE;
}
