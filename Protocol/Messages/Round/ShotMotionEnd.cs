/*
 * Announces the end of a shot's motion by team, not by player.
 */
namespace NetMessage;

public sealed class sGAME_NOT_GAME_SHOT_MOTION_END : AsyncSocketClass
{
    public eSLOT_TEAM team;
}
