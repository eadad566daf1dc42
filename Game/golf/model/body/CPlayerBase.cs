using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A golfer's body: its model, outfit, props and animations. Derived classes control it in a round or in the lobby. Missing content is left
/// out.
/// </summary>
public partial class CPlayerBase : Component
{
    const string PREFAB_APPEND = "_pre";

    public eCHAR_TYPE mCharType = eCHAR_TYPE.NONE;
    public string m_sPlayerName = "";
    public eCLUB_TYPE m_eClubType;
    public eCLUB_GROUP m_eClubGroup;

    /// <summary>The golfer's ball, which some animations put in the hand.</summary>
    public CBall? m_CBall;

    /// <summary>The model, which turns with the golfer.</summary>
    public SceneObject? m_sPlayerObject { get; private set; }

    public Animator? m_sPlayerAnimator { get; private set; }

    public bool m_bResourceLoaded { get; private set; }

    /// <summary>Whether the golfer plays left-handed, because something blocks the usual stance.</summary>
    public bool m_bMirrorState { get; private set; }

    /// <summary>Loads a golfer with the costume numbers that the participants of a round send.</summary>
    public void LoadPlayer(eAnimatorType animatorType, eCHAR_TYPE charType, IReadOnlyDictionary<ITEM_TYPE, short> resourceID,
        Vector3 startpos, Vector3 startrotation, IReadOnlyDictionary<ITEM_TYPE, short> colorID, int haircolorID) =>
        LoadPlayer(animatorType, charType, GetCostumeNumbers(resourceID), GetCostumeNumbers(colorID), haircolorID, startpos, startrotation);

    static int[] GetCostumeNumbers(IReadOnlyDictionary<ITEM_TYPE, short> items) =>
        [items[ITEM_TYPE.CLOTHES], items[ITEM_TYPE.HAIR], items[ITEM_TYPE.FACE], items[ITEM_TYPE.BAG]];

    /// <summary>Loads whatever differs from the current look. An unavailable golfer is replaced by the next one.</summary>
    /// <param name="costumeType">A model for each <see cref="FASHIONTYPE"/>; 0 for the golfer's default.</param>
    /// <param name="costumeColor">The models' colours; null for the defaults.</param>
    public void LoadPlayer(eAnimatorType animatorType, eCHAR_TYPE charType, IReadOnlyList<int> costumeType,
        IReadOnlyList<int>? costumeColor, int hairColor, Vector3 startpos, Vector3 startrotation, bool useShadow = true)
    {
        m_bResourceLoaded = true;
        SetBase(CPlayerManager.GetModelType(charType), useShadow);
        for (FASHIONTYPE part = FASHIONTYPE.FT_BODY; part <= FASHIONTYPE.FT_BACK; part++)
            SetFashion(part, costumeType[(int)part], costumeColor?[(int)part] ?? 0, part == FASHIONTYPE.FT_HAIR ? hairColor : 0, useShadow);
        SetAnimation(animatorType, Room.IsBuiltInTutorialMode);
        Transform.LocalPosition = startpos;
        Transform.LocalEuler = startrotation;
        LoadEffect(animatorType == eAnimatorType.IN_GAME);
    }

    /// <summary>Builds a golfer's body, without clothes and clubs.</summary>
    public void SetBase(eCHAR_TYPE type, bool useShadow)
    {
        if (m_sPlayerObject is not null && type == mCharType) return;
        mCharType = type;
        string path = string.Format(PathData.CHARACTER_BASE_PATH, type) + type + "BASE" + PREFAB_APPEND;
        if (!m_bResourceLoaded || ResourceLoader.Load<Model>(path) is not { } model) return;
        m_sPlayerObject?.Destroy();
        m_sPlayerObject = model.Create(Transform);
        m_sPlayerObject.Name = "PlayerObject";
        m_sPlayerAnimator = m_sPlayerObject.Get<Animator>();
        Array.Clear(fashions);
        ClearClubs();
        InitTransform(m_sPlayerObject.Transform);
        foreach (MeshRenderer renderer in m_sPlayerObject.GetAllInChildren<MeshRenderer>()) SetShadow(renderer, useShadow);
    }

    static void SetShadow(MeshRenderer renderer, bool useShadow) => renderer.CastsShadow = renderer.ReceivesShadow = useShadow;

    /// <summary>Loads the animations for a round, the lobby or a ceremony.</summary>
    public void SetAnimation(eAnimatorType animatorType, bool isBuiltInTutorial)
    {
        if (m_sPlayerAnimator is null) return;
        string suffix = animatorType switch
        {
            eAnimatorType.IN_GAME when isBuiltInTutorial => "_BuiltInTutorial_Animator",
            eAnimatorType.IN_GAME => "_Animator",
            eAnimatorType.OUT_GAME => "_OutGame_Animator",
            eAnimatorType.AWARD => "_Award_Animator",
            eAnimatorType.TEAMMATCH => "_TeamMatch_Animator",
            _ => "",
        };
        SetAnimation(suffix);
    }

    /// <param name="suffix">The part of the controller's name that follows the golfer's.</param>
    protected void SetAnimation(string suffix)
    {
        string path = string.Format(PathData.CHARACTER_BASE_PATH, mCharType) + mCharType + suffix;
        if (m_sPlayerAnimator is not { } animator || ResourceLoader.Load<AnimatorController>(path) is not { } controller) return;
        animator.Controller = controller;
        SetThemeAnimation(0);
    }

    public bool IsShow() => m_sPlayerObject?.ActiveInScene == true;

    public void Show() => ShowModel(true);

    public void Hide() => ShowModel(false);

    public void ShowModel(bool show)
    {
        if (m_sPlayerObject is not null) m_sPlayerObject.Active = show;
    }

    public void SetMirrorState(bool mirrorstate)
    {
        m_bMirrorState = mirrorstate;
        if (m_sPlayerAnimator is not null) m_sPlayerAnimator.IsMirrored = mirrorstate;
        AttachClubsToHand();
    }

    protected override void OnLateFrame() => UpdateBlink(Clock.SmoothDelta);

    protected override void OnDisabled() => HideEffects();

    protected override void OnDestroyed() => UnloadEffect();
}
