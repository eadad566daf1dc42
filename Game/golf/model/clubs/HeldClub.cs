using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>A club in a golfer's hand, with the effects for its type and level.</summary>
sealed class HeldClub
{
    const int Parts = (int)eCLUB_MOON_EFFECT_PART.COUNT;

    /// <summary>
    /// Indexed by <see cref="eCLUB_MOON_EFFECT_PART"/>: the full effect, and a simpler one for when many golfers are near.
    /// </summary>
    readonly SceneObject?[] m_pClubMoonEffect = new SceneObject?[Parts];
    readonly SceneObject?[] m_pClubMoonEffectSimple = new SceneObject?[Parts];
    readonly SceneObject?[] m_pClubEffect = new SceneObject?[MAX_CLUB_EFFECT_LEVEL];

    HeldClub(ClubObject look, SceneObject model, Transform head) =>
        (Look, Model, Head) = (look, model, head.Find(head.Object.Name + "_HEAD_EFFDUMMY") ?? head);

    public ClubObject Look { get; set; }

    /// <summary>The grip, which is the parent of all other parts.</summary>
    public SceneObject Model { get; }

    /// <summary>The point that meets the ball; the end of the grip if the model doesn't define it.</summary>
    public Transform Head { get; }

    /// <summary>Whether it visibly glows. Most types of clubs never do, however much they are upgraded.</summary>
    public bool IsGlowing =>
        m_pClubMoonEffect.Concat(m_pClubMoonEffectSimple).Concat(m_pClubEffect).Any(static effect => effect is { Active: true });

    /// <summary>Creates one club of a set.</summary>
    /// <param name="extraLength">The extra distance in metres between hands and club head, compared to the set.</param>
    /// <returns>Null if neither the set nor the first set exists, or the set lacks the club.</returns>
    public static HeldClub? Create(ClubObject look, Transform parent, float extraLength, bool useShadow)
    {
        int number = look.clubmeshtype;
        if (CPlayerManager.LoadClubResource(ref number) is not { } template) return null;
        SceneObject set = template.Create();
        string groupName = CLUBGROUPMODELNAME[(int)look.clubgroup];
        string prefix = $"CLUB_M{number:00}";
        HeldClub? club = null;
        if (set.Transform.FindDescendant(prefix + groupName + "_GRIP") is { } grip
            && set.Transform.FindDescendant(prefix + groupName) is { } head)
        {
            grip.SetParent(parent, keepWorld: false);
            head.SetParent(grip, keepWorld: false);
            head.LocalPosition = Vector3.UnitX * extraLength;
            club = new HeldClub(look, grip.Object, head);
            club.ApplyTexture(number, prefix, groupName, useShadow);
        }
        set.Destroy();
        return club;
    }

    void ApplyTexture(int number, string prefix, string groupName, bool useShadow)
    {
        string path = string.Format(PathData.CLUB_PATH, $"M{number:00}") + $"{prefix}T{Look.clubcolorid:00}{groupName}";
        Texture? color = Look.clubcolorid > 1 ? ResourceLoader.Load<Texture>(path) : null;
        foreach (MeshRenderer renderer in Model.GetAllInChildren<MeshRenderer>())
        {
            renderer.CastsShadow = renderer.ReceivesShadow = useShadow;
            if (color is null) continue;
            foreach (Material material in renderer.GetOwnMaterials()) material.Texture = color;
        }
        Transform? levelEffects = Model.Transform.FindDescendant("EFF_" + prefix + groupName);
        for (int i = 0; i < MAX_CLUB_EFFECT_LEVEL; i++) m_pClubEffect[i] = levelEffects?.Find($"EFF_{prefix}_{i + 1}")?.Object;
        if (Look.clubeffecttype == CLUB_EFFECT_TYPE.Default || Look.effectlevel < 1) return;
        for (int i = 0; i < Parts; i++)
        {
            string part = ((eCLUB_MOON_EFFECT_PART)i).ToString();
            if (Model.Transform.FindDescendant($"{prefix}{groupName}_{part}_EFFDUMMY") is not { } anchor) continue;
            string effect = $"{PathData.EFFECT_PREFAB_CLUB_PATH}EFF_{Look.clubeffecttype}_type_{part[0]}_{groupName[1]}_{Look.effectlevel:00}";
            m_pClubMoonEffect[i] = CUtil.Instanciate(anchor, effect);
            m_pClubMoonEffectSimple[i] = CUtil.Instanciate(anchor, effect + "_Opp");
        }
    }

    public void ShowEffects(bool isVisible, bool simpleview)
    {
        bool hasSpecialEffect = Look.clubeffecttype != CLUB_EFFECT_TYPE.Default && Look.effectlevel > 0;
        for (int i = 0; i < Parts; i++)
        {
            SetActive(m_pClubMoonEffect[i], hasSpecialEffect && isVisible && !simpleview);
            SetActive(m_pClubMoonEffectSimple[i], hasSpecialEffect && isVisible && simpleview);
        }
        for (int i = 0; i < m_pClubEffect.Length; i++)
            SetActive(m_pClubEffect[i], isVisible && Look.clubeffecttype == CLUB_EFFECT_TYPE.Default && Look.effectlevel == i + 1);
    }

    static void SetActive(SceneObject? effect, bool active)
    {
        if (effect is not null) effect.Active = active;
    }
}
