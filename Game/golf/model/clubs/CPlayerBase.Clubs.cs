using System.Numerics;

namespace Plumefrolic;

/// <content>The golfer's clubs. All of them are attached to one hand, and only one is visible.</content>
public partial class CPlayerBase
{
    readonly HeldClub?[] clubs = new HeldClub?[(int)eCLUB_GROUP.CG_COUNT];
    SceneObject? m_sClubObject;
    bool m_pClubLeftHand = true;
    bool useSimpleClubEffects;
    float clubEffectOpacity = 1f;

    /// <summary>The start of a swing's effects.</summary>
    public Transform? m_pClubHead { get; private set; }

    /// <summary>Puts a single wood into the golfer's hand, for the lobby and menus.</summary>
    public void LoadClub(int clubmeshtype, int clubcolorid, CLUB_EFFECT_TYPE clubeffecttype = CLUB_EFFECT_TYPE.Default,
        int effectlevel = 0, bool useShadow = true) =>
        LoadClubs([new ClubObject(eCLUB_GROUP.CG_WOODS, clubmeshtype, clubcolorid, clubeffecttype, effectlevel)], useShadow);

    /// <summary>Replaces the clubs of the given groups if they look different. The wood also serves as the driver.</summary>
    public void LoadClubs(IEnumerable<ClubObject> clubs, bool useShadow = true)
    {
        if (!m_bResourceLoaded || m_sPlayerDummyLeftTransform is not { } hand) return;
        if (m_sClubObject is null)
        {
            m_sClubObject = new SceneObject("CLUBLEFT") { Layer = m_sPlayerObject!.Layer };
            m_sClubObject.Transform.SetParent(hand, keepWorld: false);
            m_pClubHead = hand.Find(pv.CConst.CLUBHEADOBJECTNAME);
            AttachClubsToHand();
        }
        foreach (ClubObject club in clubs)
        {
            ref HeldClub? heldClub = ref this.clubs[(int)club.clubgroup];
            bool hasOtherGlow = club.clubeffecttype != CLUB_EFFECT_TYPE.Default && club.effectlevel != heldClub?.Look.effectlevel;
            if (heldClub is not null && heldClub.Look.Equal(club) && !hasOtherGlow)
            {
                heldClub.Look = club;
                continue;
            }
            float extraLength = ClubLength.GetOffset(mCharType, club.clubgroup);
            if (HeldClub.Create(club, m_sClubObject.Transform, extraLength, useShadow) is not { } newClub) continue;
            CPlayerManager.SetLayerRecursively(newClub.Model.Transform, m_sClubObject.Layer);
            if (heldClub is { Model.Active: false }) newClub.Model.Active = false; // clubs in the bag stay hidden
            heldClub?.Model.Destroy();
            heldClub = newClub;
        }
        RefreshClubEffect();
    }

    void ClearClubs()
    {
        Array.Clear(clubs);
        m_sClubObject = null;
        m_pClubHead = null;
        m_pClubLeftHand = true;
    }

    HeldClub? GetHeldClub(eCLUB_GROUP group) => clubs[(int)(group == eCLUB_GROUP.CG_DRIVER ? eCLUB_GROUP.CG_WOODS : group)];

    SceneObject? GetClubModel(eCLUB_GROUP group) => GetHeldClub(group)?.Model;

    /// <summary>The strength of the visible glow on the current club; 0 for none.</summary>
    public int GetClubEffectLevel() => GetHeldClub(m_eClubGroup) is { IsGlowing: true } heldClub ? heldClub.Look.effectlevel : 0;

    /// <summary>The carry of a club in metres, based on the power stat alone.</summary>
    protected static float GetClubPhysicalDist(eCLUB_TYPE club, int power)
    {
        if (club == eCLUB_TYPE.CT_MAX) return 0f;
        if (club == eCLUB_TYPE.CT_LP) return GameEngine.m_fMaxPutterDist;
        float min = pv.CConst.CLUBMINDIST[(int)club];
        if (CUtil.GetClubGroup(club) == eCLUB_GROUP.CG_PUTTER) return min;
        float driver = CGauge.GetPowerStatFactor(power, adjustFactor: true);
        (float shortest, float longest) = (pv.CConst.CLUBMINDIST[0], pv.CConst.CLUBMAXDIST[0]);
        return CUtil.GetLerpValue(min, pv.CConst.CLUBMAXDIST[(int)club], (driver - shortest) / (longest - shortest));
    }

    /// <summary>The clubs' models, one for each <see cref="eCLUB_GROUP"/>.</summary>
    public SceneObject?[] GetClubObjects() => [.. Enumerable.Range(0, clubs.Length).Select(group => GetClubModel((eCLUB_GROUP)group))];

    /// <param name="simpleview">Whether to use the simpler effects for golfers who are waiting for their turn.</param>
    public void RefreshClubEffect(bool simpleview, float transparency)
    {
        (useSimpleClubEffects, clubEffectOpacity) = (simpleview, transparency);
        RefreshClubEffect();
    }

    public void RefreshClubEffect(float transparency) => RefreshClubEffect(useSimpleClubEffects, transparency);

    /// <summary>Hides the effects if the golfer is fading or the player has switched them off.</summary>
    public void RefreshClubEffect()
    {
        bool isVisible = Options.ClubEffectShowType == CLUBEFFECTSHOWTYPE.ON && clubEffectOpacity == 1f;
        for (eCLUB_GROUP group = eCLUB_GROUP.CG_WOODS; group <= eCLUB_GROUP.CG_WEDGE; group++)
            clubs[(int)group]?.ShowEffects(isVisible, useSimpleClubEffects);
    }

    /// <summary>The position of the current club's head; null without a club.</summary>
    protected Vector3? GetClubHead() => GetHeldClub(m_eClubGroup)?.Head.Position;

    /// <summary>Shows a club and moves the clubs to a hand. Clubs that are already visible stay visible.</summary>
    public void RefreshClubHand(eCLUB_GROUP clubgroup, bool lefthand)
    {
        if (clubgroup < eCLUB_GROUP.CG_COUNT && GetClubModel(clubgroup) is { } club) club.Active = true;
        m_pClubLeftHand = lefthand;
        AttachClubsToHand();
    }

    public void HideAllClubs()
    {
        foreach (HeldClub? club in clubs)
            if (club is not null) club.Model.Active = false;
    }

    /// <summary>Left-handed golfers hold the mirror image of a club in the other hand.</summary>
    void AttachClubsToHand()
    {
        if (m_sClubObject is null) return;
        Transform? hand = m_pClubLeftHand != m_bMirrorState ? m_sPlayerDummyLeftTransform : m_sPlayerDummyRightTransform;
        m_sClubObject.Transform.SetParent(hand, keepWorld: false);
        m_sClubObject.Transform.LocalScale = m_bMirrorState ? new Vector3(1f, -1f, 1f) : Vector3.One;
    }
}
