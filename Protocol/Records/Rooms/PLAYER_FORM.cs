namespace NetMessage;

/// <summary>
/// What a player's strokes have left beside the score. A game that comes into a running round hasn't seen them, and abilities grow with it.
/// </summary>
public class PLAYER_FORM
{
    public long userVexaKey;
    public int perfectShots; // struck one after the other
    public int savedSeconds; // on the hole in play
    public int spareSeconds; // of the last turn
    public int usedSkills; // special ones, in the whole round
    public int lastSkill; // the last of them, a SKILL value
    public int missedHoles; // a bit for each hole that his ball wasn't holed on, from the lowest
}
