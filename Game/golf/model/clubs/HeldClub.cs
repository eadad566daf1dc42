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
    public bool Glows =>
        m_pClubMoonEffect.Concat(m_pClubMoonEffectSimple).Concat(m_pClubEffect).Any(static effect => effect is { Active: true });

    /// <summary>Creates one club of a set.</summary>
    /// <param name="longer">The extra distance in metres between hands and club head, compared to the set.</param>
    /// <returns>Null if neither the set nor the first set exists, or the set lacks the club.</returns>
    public static HeldClub? Make(ClubObject look, Transform holder, float longer, bool useShadow)
    {
        int number = look.clubmeshtype;
        if (CPlayerManager.LoadClubResource(ref number) is not { } template) return null;
        SceneObject set = template.Make();
        string word = CLUBGROUPMODELNAME[(int)look.clubgroup];
        string prefix = $"CLUB_M{number:00}";
        HeldClub? club = null;
        if (set.Transform.FindDescendant(prefix + word + "_GRIP") is { } grip && set.Transform.FindDescendant(prefix + word) is { } head)
        {
            grip.SetParent(holder, keepWorld: false);
            head.SetParent(grip, keepWorld: false);
            head.LocalPosition = Vector3.UnitX * longer;
            club = new HeldClub(look, grip.Object, head);
            club.ApplyTexture(number, prefix, word, useShadow);
        }
        set.Destroy();
        return club;
    }

    void ApplyTexture(int number, string prefix, string word, bool useShadow)
    {
        string path = string.Format(PathData.CLUB_PATH, $"M{number:00}") + $"{prefix}T{Look.clubcolorid:00}{word}";
        Texture? color = Look.clubcolorid > 1 ? ResourceLoader.Load<Texture>(path) : null;
        foreach (MeshRenderer renderer in Model.GetAllInChildren<MeshRenderer>())
        {
            renderer.CastsShadow = renderer.ReceivesShadow = useShadow;
            if (color is null) continue;
            foreach (Material material in renderer.GetOwnMaterials()) material.Texture = color;
        }
        Transform? levels = Model.Transform.FindDescendant("EFF_" + prefix + word);
        for (int i = 0; i < MAX_CLUB_EFFECT_LEVEL; i++) m_pClubEffect[i] = levels?.Find($"EFF_{prefix}_{i + 1}")?.Object;
        if (Look.clubeffecttype == CLUB_EFFECT_TYPE.Default || Look.effectlevel < 1) return;
        for (int i = 0; i < Parts; i++)
        {
            string part = ((eCLUB_MOON_EFFECT_PART)i).ToString();
            if (Model.Transform.FindDescendant($"{prefix}{word}_{part}_EFFDUMMY") is not { } anchor) continue;
            string effect = $"{PathData.EFFECT_PREFAB_CLUB_PATH}EFF_{Look.clubeffecttype}_type_{part[0]}_{word[1]}_{Look.effectlevel:00}";
            m_pClubMoonEffect[i] = CUtil.Instanciate(anchor, effect);
            m_pClubMoonEffectSimple[i] = CUtil.Instanciate(anchor, effect + "_Opp");
        }
    }

    public void ShowEffects(bool shown, bool simpleview)
    {
        bool special = Look.clubeffecttype != CLUB_EFFECT_TYPE.Default && Look.effectlevel > 0;
        for (int i = 0; i < Parts; i++)
        {
            Switch(m_pClubMoonEffect[i], special && shown && !simpleview);
            Switch(m_pClubMoonEffectSimple[i], special && shown && simpleview);
        }
        for (int i = 0; i < m_pClubEffect.Length; i++)
            Switch(m_pClubEffect[i], shown && Look.clubeffecttype == CLUB_EFFECT_TYPE.Default && Look.effectlevel == i + 1);
    }

    static void Switch(SceneObject? effect, bool on)
    {
        if (effect is not null) effect.Active = on;
    }
}
