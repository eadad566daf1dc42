using System.Numerics;

namespace Plumefrolic;

/// <summary>A golfer's body: its model, its clubs and its movements. What it does in a round or in the lobby is up to the classes above.</summary>
public class CPlayerBase : Component
{
    protected const float CrossFade = 0.1f;

    static readonly string[] ClubNames = ["PD", "PD", "PI", "PK", "PP"];

    readonly SceneObject?[] m_pClubObjectLeft = new SceneObject?[(int)eCLUB_GROUP.CG_COUNT];
    readonly List<MeshRenderer> renderers = [];

    /// <summary>Of each club's mesh the point farthest from the grip.</summary>
    readonly Dictionary<Mesh, Vector3> heads = [];

    public eCHAR_TYPE mCharType = eCHAR_TYPE.NONE;
    public string m_sPlayerName = "";

    /// <summary>The model, which turns with the golfer.</summary>
    public SceneObject? m_sPlayerObject { get; private set; }

    public Animator? m_sPlayerAnimator { get; private set; }

    public bool m_bResourceLoaded => m_sPlayerAnimator is not null;

    public CBall? m_CBall;
    public eCLUB_TYPE m_eClubType;
    public eCLUB_GROUP m_eClubGroup;
    public PLAYERANIMATION m_eCurAnimation = PLAYERANIMATION.PA_COUNT;

    /// <summary>Left-handed, because something stands in the way of the usual stance.</summary>
    public bool m_bMirrorState { get; private set; }

    /// <summary>Builds the body. Without its content the golfer stays invisible and the round goes on.</summary>
    public void LoadModel(eCHAR_TYPE type)
    {
        mCharType = type;
        if (Assets.Load<Model>(string.Format(PathData.CHARACTER_BASE_PATH, type) + type) is not { } model) return;
        m_sPlayerObject = model.Make(Transform);
        m_sPlayerAnimator = m_sPlayerObject.Get<Animator>();
        m_sPlayerObject.Add<ContactShadow>();
        LoadClubs("M01");
        m_sPlayerObject.GetAllBelow(renderers, hidden: true);
        HideClubs();
    }

    void LoadClubs(string set)
    {
        string name = "CLUB_" + set;
        if (m_sPlayerObject!.Transform.FindDeep("Bip01 Prop2") is not { } hand || Assets.Load<Model>(string.Format(PathData.CLUB_PATH, set) + name) is not { } clubs) return;
        Transform all = clubs.Make(hand).Transform;
        for (int group = 0; group < m_pClubObjectLeft.Length; group++) m_pClubObjectLeft[group] = all.FindDeep(name + ClubNames[group])?.Object;
    }

    public void HideClubs()
    {
        foreach (SceneObject? club in m_pClubObjectLeft)
            if (club is not null) club.Active = false;
    }

    public void ShowClub(eCLUB_TYPE clubtype)
    {
        HideClubs();
        if (m_pClubObjectLeft[(int)CUtil.GetClubGroup(clubtype)] is { } club) club.Active = true;
    }

    /// <summary>Where head and grip of the club in the hands are. False without a club.</summary>
    protected bool GetClubHead(out Vector3 head, out Vector3 grip)
    {
        (head, grip) = (default, default);
        if (m_pClubObjectLeft[(int)m_eClubGroup] is not { } club || club.GetBelow<MeshRenderer>(hidden: true) is not { Mesh: { } mesh } shape) return false;
        grip = club.Transform.Position;
        if (!heads.TryGetValue(mesh, out Vector3 farthest))
        {
            foreach (Vertex vertex in mesh.Vertices)
                if (vertex.Position.LengthSquared() > farthest.LengthSquared()) farthest = vertex.Position;
            heads[mesh] = farthest;
        }
        head = shape.Transform.Point(farthest);
        return true;
    }

    public void ShowModel(bool show)
    {
        if (m_sPlayerObject is not null) m_sPlayerObject.Active = show;
    }

    /// <summary>From 1 for solid to 0 for gone, so that a golfer never hides the putting line.</summary>
    public void SetOpacity(float opacity)
    {
        foreach (MeshRenderer renderer in renderers) renderer.Alpha = opacity;
    }

    public bool HasAnimation(PLAYERANIMATION ani) => m_sPlayerAnimator?.Has(CUtil.GetAnimationStateName(ani)) == true;

    /// <returns>Whether it began: not if it runs already, unless it shall begin anew.</returns>
    public virtual bool PlayAnimation(PLAYERANIMATION ani, bool crossfade, bool replay = false)
    {
        if (m_sPlayerAnimator is not { } animator || ani == m_eCurAnimation && !replay) return false;
        if (!animator.Play(CUtil.GetAnimationStateName(ani), crossfade ? CrossFade : 0f)) return false;
        m_eCurAnimation = ani;
        return true;
    }

    public bool IsPlayingAnimation(PLAYERANIMATION ani) => m_sPlayerAnimator?.Current == CUtil.GetAnimationStateName(ani);

    /// <summary>Seconds of the movement that runs now, and how far it has come.</summary>
    public float AnimationLength => m_sPlayerAnimator?.Length ?? 0f;

    public float AnimationTime => m_sPlayerAnimator?.Time ?? 0f;

    public void SetMirrorState(bool mirrorstate)
    {
        m_bMirrorState = mirrorstate;
        if (m_sPlayerAnimator is not null) m_sPlayerAnimator.Mirrored = mirrorstate;
        foreach (SceneObject? club in m_pClubObjectLeft)
            if (club is not null) club.Transform.LocalScale = new Vector3(1f, mirrorstate ? -1f : 1f, 1f);
    }
}
