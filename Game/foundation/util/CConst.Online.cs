/*
 * Sets how long online rounds wait before they go on or may be skipped; as constants, the values
 * are compiled into their users, which need a rebuild after a change.
 */
namespace pv;

/// <summary>Waiting and skip times of online rounds, in seconds.</summary>
public static partial class CConst
{
    public const float MATCH_EXTRA_TIME_UI_DELAY = 3f;
    public const float MULTI_GAME_WAITING_PLAYER_TIME = 3f;
    public const float MULTI_GAME_SLEEP_RECONNECT_TIME = 10f;
    public const float MATCH_HOLE_LOADING_DELAY_TIME = 3f;
    public const float SWITCHMATCH_HOLE_OUT_DELAY_TIME = 4.5f;
    /// <summary>
    /// Half of MATCH_HOLE_LOADING_DELAY_TIME, as is the friendly match's delay below.
    /// </summary>
    public const float CLANWAR_HOLE_LOADING_DELAY_TIME = 1.5f;
    public const float MULTI_FRIENDLY_MATCH_HOLE_LOADING_DELAY_TIME = 1.5f;
    public const float OBSERVER_CEREMONY_SKIP_TIME = 5f;
    public const float OBSERVER_SHOT_SKIP_TIME = 1f;
    /// <summary>
    /// Half a second more than OBSERVER_SHOT_SKIP_TIME.
    /// </summary>
    public const float OBSERVER_EXTRATIME_SHOT_SKIP_TIME = 1.5f;
    public const float OBSERVER_CHANGE_BLOCK_TIME = 1.5f;
    public const float OBSERVER_SWITCH_MATCH_SKIP_TIME = 1.5f;
}
