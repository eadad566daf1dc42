namespace pv;

/// <summary>What the ball can hit besides the ground.</summary>
public enum OBJECTTYPE
{
    OT_TREE = 0,
    OT_TREELEAF = 1,
    OT_TREEWALL = 2,
    OT_ROCK = 3,
    OT_FLAG = 4,
    OT_CUSHION = 5,
    OT_BALLOON = 6,
    OT_BOUNCE = 7,
    OT_PORTALIN = 8,
    OT_PORTALOUT = 9,
    OT_BUBBLE = 10,
    OT_JELLYUP = 11,
    OT_JELLYSIDE = 12,
    OT_COURSESKILL = 13,
    OT_UNKNOWN = 14,
    OT_COUNT = 15,
}
