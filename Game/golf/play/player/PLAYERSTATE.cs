namespace pv;

/// <summary>The states of a golfer on a hole. Some are only used for the progress of a shot's messages.</summary>
public enum PLAYERSTATE
{
    PS_INIT = 0,
    PS_TAG = 1,
    PS_PUTTINTRO = 2,
    PS_CINEMA = 3,
    PS_CINEMASWING = 4,
    PS_CINEMASHOT = 5,
    PS_INTRO = 6,
    PS_STANDBY = 7,
    PS_TEEOFF = 8,
    PS_AIM = 9,
    PS_POWER = 10,
    PS_ACCURACY = 11,
    PS_CRUSH = 12,
    PS_OBJECTAPPEAR = 13,
    PS_SKILLCAST = 14,
    PS_REPLAYSWING = 15,
    PS_SHOT = 16,
    PS_SHOTCALCULATE = 17,
    PS_SHOTINFO = 18,
    PS_SHOTSTOP = 19,
    PS_SHOTEND = 20,
    PS_TIMEOVER = 21,
    PS_GAMETIP_SHOTRESULT = 22,
    PS_GAMETIP_HOLEIN = 23,
    PS_MINIGAME_SHOTRESULT = 24,
    PS_HOLEIN = 25,
    PS_DOUBLEPAR = 26,
    PS_HOLEOUT = 27,
    PS_PVPRESULT = 28,
    PS_CEREMONY = 29,
    PS_CEREMONYEND = 30,
    PS_AWARD = 31,

    /// <summary>No state.</summary>
    PS_COUNT = 32,
}
