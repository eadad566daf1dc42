namespace Plumefrolic;

/// <content>Translates the names of the course's objects to types of lies.</content>
public sealed partial class CTerrain
{
    public static eTERRAIN_TYPE GetTerrainTypeByName(string name)
    {
        switch (name)
        {
            case "coll_TGREEN": return eTERRAIN_TYPE.TEEINGGROUND;
            case "coll_FAIRWAY": return eTERRAIN_TYPE.FAIRWAY;
            case "coll_EDGE": return eTERRAIN_TYPE.EDGE;
            case "coll_GREEN": return eTERRAIN_TYPE.GREEN;
            case "coll_SEMIROUGH": return eTERRAIN_TYPE.SEMIROUGH;
            case "coll_OB_ROUGH": return eTERRAIN_TYPE.SEMIROUGH_OB;
            case "coll_HEAVYROUGH": return eTERRAIN_TYPE.HEAVYROUGH;
            case "coll_OB_HEAVYROUGH": return eTERRAIN_TYPE.HEAVYROUGH_OB;
            case "coll_BUNKER": return eTERRAIN_TYPE.BUNKER;
            case "coll_ROAD": return eTERRAIN_TYPE.ROAD;
            case "coll_OB_ROAD": return eTERRAIN_TYPE.ROAD_OB;
            case "coll_WATER": return eTERRAIN_TYPE.WATERHAZARD;
            case "coll_HOLE": return eTERRAIN_TYPE.HOLE;
            case "coll_SLIDE": return eTERRAIN_TYPE.SLIDE;
            case "coll_SWAMP": return eTERRAIN_TYPE.SWAMP;
            case "coll_OB_SWAMP": return eTERRAIN_TYPE.SWAMP_OB;
            default:
                Log.Error($"Fail to get terrain type by name : {name}");
                return eTERRAIN_TYPE.UNKNOWN;
        }
    }

    public static TERRAINGROUP GetTerrainGroupByTerrainType(eTERRAIN_TYPE type) => type switch
    {
        >= eTERRAIN_TYPE.TEEINGGROUND and <= eTERRAIN_TYPE.SWAMP => (TERRAINGROUP)type,
        eTERRAIN_TYPE.TSHOT => TERRAINGROUP.TG_TEEINGGROUND,
        eTERRAIN_TYPE.FAIRWAY_OB or eTERRAIN_TYPE.TROUBLEMASTER_SKILL => TERRAINGROUP.TG_FAIRWAY,
        eTERRAIN_TYPE.EDGE_OB => TERRAINGROUP.TG_EDGE,
        eTERRAIN_TYPE.GREEN_OB => TERRAINGROUP.TG_GREEN,
        eTERRAIN_TYPE.SEMIROUGH_SKILL or eTERRAIN_TYPE.SEMIROUGH_OB => TERRAINGROUP.TG_SEMIROUGH,
        eTERRAIN_TYPE.HEAVYROUGH_SKILL or eTERRAIN_TYPE.HEAVYROUGH_OB => TERRAINGROUP.TG_HEAVYROUGH,
        eTERRAIN_TYPE.BUNKEREGG or eTERRAIN_TYPE.BUNKER_SKILL or eTERRAIN_TYPE.BUNKEREGG_SKILL or eTERRAIN_TYPE.BUNKER_OB =>
            TERRAINGROUP.TG_BUNKER,
        eTERRAIN_TYPE.WATERHAZARD_OB => TERRAINGROUP.TG_WATERHAZARD,
        eTERRAIN_TYPE.SWAMP_OB => TERRAINGROUP.TG_SWAMP,
        eTERRAIN_TYPE.UNKNOWN => TERRAINGROUP.TG_UNKNOWN,
        eTERRAIN_TYPE.COUNT => TERRAINGROUP.TG_COUNT,
        _ => TERRAINGROUP.TG_ROAD,
    };

    /// <summary>The standard type of a group.</summary>
    public static eTERRAIN_TYPE GetTerrainTypeByTerrainGroup(TERRAINGROUP group) => group switch
    {
        >= TERRAINGROUP.TG_TEEINGGROUND and <= TERRAINGROUP.TG_SWAMP => (eTERRAIN_TYPE)group,
        TERRAINGROUP.TG_UNKNOWN => eTERRAIN_TYPE.UNKNOWN,
        TERRAINGROUP.TG_COUNT => eTERRAIN_TYPE.COUNT,
        _ => eTERRAIN_TYPE.ROAD,
    };

    public static bool IsGoodTerrainGroup(TERRAINGROUP group) => group is >= TERRAINGROUP.TG_TEEINGGROUND and <= TERRAINGROUP.TG_GREEN;

    /// <summary>Whether the tutorial teaches how to play from this ground.</summary>
    public static bool IsTutorialTerrainType(eTERRAIN_TYPE type) => type is >= eTERRAIN_TYPE.SEMIROUGH and <= eTERRAIN_TYPE.ROAD;

    /// <summary>A rule of the round may limit play to certain types of ground; the cup is always in bounds.</summary>
    public static bool IsOBTerrainType(eTERRAIN_TYPE type) =>
        SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.FIELD_OB_KEEP) is { } rule
            ? type != eTERRAIN_TYPE.HOLE && !rule.ruleInfoIndex.Contains((int)type)
            : type is >= eTERRAIN_TYPE.FAIRWAY_OB and <= eTERRAIN_TYPE.SWAMP_OB;

    /// <summary>Unknown ground counts as water, so that a ball that leaves the course is lost.</summary>
    public static bool IsWaterTerrainType(eTERRAIN_TYPE type) =>
        type == eTERRAIN_TYPE.UNKNOWN || GetTerrainGroupByTerrainType(type) == TERRAINGROUP.TG_WATERHAZARD;

    public static bool IsOBWaterTerrainType(eTERRAIN_TYPE type) => IsOBTerrainType(type) || IsWaterTerrainType(type);

    public static OBJECTTYPE GetObjectTypeByName(string name, string tag)
    {
        if (tag.Contains(HoleScene.Bouncer, StringComparison.Ordinal)) return OBJECTTYPE.OT_BOUNCE;
        if (tag.Contains(HoleScene.PortalIn, StringComparison.Ordinal)) return OBJECTTYPE.OT_PORTALIN;
        if (Has("tree"))
        {
            if (Has("wall")) return OBJECTTYPE.OT_TREEWALL;
            return name.EndsWith("_bk", StringComparison.OrdinalIgnoreCase) ? OBJECTTYPE.OT_TREE : OBJECTTYPE.OT_TREELEAF;
        }
        if (Has("grass") || Has("bush")) return OBJECTTYPE.OT_TREELEAF;
        if (Has("flag") || Has("pole")) return OBJECTTYPE.OT_FLAG;
        if (Has("balloon")) return OBJECTTYPE.OT_BALLOON;
        if (Has("cushion")) return OBJECTTYPE.OT_CUSHION;
        if (Has("stone_") || Has("rock_") || Has("cliff_") || Has("chess ") || Has("cat_")) return OBJECTTYPE.OT_ROCK;
        return Has("unique_skill") ? OBJECTTYPE.OT_COURSESKILL : OBJECTTYPE.OT_UNKNOWN;

        bool Has(string word) => name.Contains(word, StringComparison.OrdinalIgnoreCase);
    }
}
