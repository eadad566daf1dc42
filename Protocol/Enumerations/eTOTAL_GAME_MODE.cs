namespace NetMessage;

public enum eTOTAL_GAME_MODE : byte
{
    NONE = 0,
    PRACTICE = 1,
    REPLAY = 2,
    TOUR = 3,
    STUDY = 4,
    TRAINING = 5,
    AL_MATCH = 6,
    STORY = 7,
    MINIGAME = 8,
    OPENINVITATIONAL = 9,
    LEAGUE = 10,
    TEAM_RANKING = 11,
    EVENT = 12,
    TRI = 13,
    LEARNING = 14,
    CONVENTION = 101,
    MATCH = 102,
    FRIENDLY_MATCH = 103,
    CLUB = 104,
    SWITCH_MATCH = 105,
    MAX = 106,
}
