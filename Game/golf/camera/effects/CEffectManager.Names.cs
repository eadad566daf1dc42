using System.Collections.Immutable;

namespace Plumefrolic;

/// <content>Assigns the template's objects to effects, and defines where each effect is played.</content>
public sealed partial class CEffectManager
{
    /// <summary>
    /// Indexed by <see cref="INGAMEEFFECT"/>. The large hole-in effects for distant views share the objects of the others.
    /// </summary>
    public static readonly ImmutableArray<string> INGAMEEFFECTNAME =
    [
        "shot_bunker", "shot_fairway", "shot_rough", "shot_perfectshot", "shot_niceshot",
        "landing_bunker", "landing_fairway", "landing_fairway_perfect", "landing_fairway_nice", "landing_rough", "landing_green",
        "landing_water", "landing_chipshot", "landing_fairway2", "landing_rough2",
        "objectbound_leaf_a", "objectbound_leaf_b", "objectbound_tree", "objectbound_rock",
        "fly_skill_1", "fly_skill_2", "fly_skill_3",
        "holein_albatross", "holein_eagle", "holein_birdie", "holein_albatross", "holein_eagle", "holein_birdie", "holein_long",
        "hole_position", "hole_sizeup",
        "cong_albatross", "cong_eagle", "fly_speed", "p_flower_root", " ",
    ];

    /// <summary>How deep a club digs, by its group.</summary>
    static readonly ImmutableArray<float> SHOTDIVOTGROUNDCLUBFACTOR = [0f, 0.1f, 0.4f, 0.5f, 0f];

    /// <summary>The worse the strike, the deeper.</summary>
    static readonly ImmutableArray<float> SHOTDIVOTGROUNDIMPACTFACTOR = [0f, 0f, 0.2f, 0.3f, 0.4f, 0.5f];

    static INGAMEEFFECTTYPE GetEffectType(INGAMEEFFECT effect) => effect switch
    {
        <= INGAMEEFFECT.IGE_BALLSHOT_NICESHOT => INGAMEEFFECTTYPE.IGET_BALLSHOT,
        <= INGAMEEFFECT.IGE_BALLBOUND_ROUGH2 => INGAMEEFFECTTYPE.IGET_BALLBOUND,
        <= INGAMEEFFECT.IGE_BALLOBJECTBOUND_ROCK => INGAMEEFFECTTYPE.IGET_BALLOBJECTBOUND,
        <= INGAMEEFFECT.IGE_BALLFLYING_SKILL3 => INGAMEEFFECTTYPE.IGET_BALLFLYING,
        <= INGAMEEFFECT.IGE_HOLE_SIZEUP => INGAMEEFFECTTYPE.IGET_HOLE,
        <= INGAMEEFFECT.IGE_CONGRATULATION_EAGLE => INGAMEEFFECTTYPE.IGET_CONGRATULATION,
        INGAMEEFFECT.IGE_CAMERA_CHASING => INGAMEEFFECTTYPE.IGET_CAMERA,
        INGAMEEFFECT.IGE_FIXEDCAMERA_FLOWER => INGAMEEFFECTTYPE.IGET_FIXEDCAMERA,
        _ => INGAMEEFFECTTYPE.IGET_COUNT,
    };

    /// <summary>The depth of a divot. Drivers never leave one, however bad the strike.</summary>
    internal static float GetDivotDepth(eCLUB_GROUP club, eIMPACT_ZONE zone) =>
        SHOTDIVOTGROUNDCLUBFACTOR[(int)club] is > 0f and var clubDepth ? clubDepth + SHOTDIVOTGROUNDIMPACTFACTOR[(int)zone] : 0f;
}
