namespace pv;

/// <summary>The lies from which a skill can be used.</summary>
public enum SKILLTERRAINTYPE
{
    ALL_TERRAIN = 0,
    ROUGHBUNKERGREENDIS = 1,
    ROUGH = 2,
    BUNKER = 3,
    TSHOT = 4,
    OUT_GREEN = 5,
}
