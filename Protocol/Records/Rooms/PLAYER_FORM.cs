namespace NetMessage;

/// <summary>
/// The state from a player's previous strokes that isn't part of the score, but affects abilities. It is sent to a game that joins a
/// running round.
/// </summary>
public class PLAYER_FORM
{
    public long userVexaKey;
    public int perfectShots; // consecutive ones
    public int savedSeconds; // on the current hole
    public int spareSeconds; // left over from the last turn
    public int usedSkills; // special skills used in the whole round
    public int lastSkill; // the last special skill used, a SKILL value
    public int missedHoles; // one bit for each hole on which the player's ball wasn't holed, from the lowest
}
