namespace Plumefrolic;

/// <summary>The steps of a round, sent as "GameRule/" and the name.</summary>
public enum EVENT_GAME_PROCESS
{
    START_GAME,
    ENTER_HOLE_LOADING,
    EXIT_HOLE_LOADING,
    INIT_SCENE_PLAYER,
    INIT_SCENE_UI,
    INIT_COURSE,
    INIT_HOLE,
    INIT_FINISH,
    NEXT_SHOT,
    EXIT_HOLE,
    END_GAME,
    MAX,
}
