using System.Numerics;

namespace Plumefrolic;

/// <content>What a running lesson has put on the screen and on the course, and what it remembers.</content>
public sealed partial class QuestManager
{
    /// <summary>Wider than the area itself, so that its edge is seen.</summary>
    const float AroundArea = 0.6f;

    UITutorialInGameControl? uiTutorialInGame;

    /// <summary>What steps tell later steps of the same visit.</summary>
    public Dictionary<string, string> Notes { get; } = [];

    public LastShotTrail LastShot { get; private set; } = new();

    public WayToHole WayToHole { get; private set; } = new();

    /// <summary>Goes with the aim.</summary>
    public SceneObject? TargetAttachObject { get; set; }

    /// <summary>NICE for the area of a good shot, anything else for that of a perfect one.</summary>
    public string TargetAreaType { get; set; } = "";

    /// <summary>Somebody explains something, in the upper half of the screen.</summary>
    public bool IsSpeaking => uiTutorialInGame != null && uiTutorialInGame.IsSpeaking;

    /// <summary>How far down from the top of a round's screen the explanation reaches; 0 if there is none.</summary>
    public float SpokenDepth => IsSpeaking ? uiTutorialInGame!.SpokenDepth : 0f;

    /// <summary>No window has opened across the guide.</summary>
    public bool IsHeard => uiTutorialInGame == null || uiTutorialInGame.IsHeard;

    /// <summary>
    /// The overlay, which is made when somebody first needs it. Its canvas is its own: it hears touches even while a lesson locks the
    /// screen.
    /// </summary>
    public UITutorialInGameControl UITutorialInGameControl
    {
        get
        {
            if (uiTutorialInGame != null) return uiTutorialInGame!;
            Transform root = UIManager.Instance!.UIRootTransform;
            SceneObject made = CEngine.ShowPrefabUI(root, "UI_Tutorial_InGame", PathData.UI_PREFAB_PATH, setactive: true)!;
            return uiTutorialInGame = made.Get<UITutorialInGameControl>()!;
        }
    }

    public void HideTutorialUI()
    {
        if (uiTutorialInGame != null) uiTutorialInGame!.AllHide();
    }

    public void HideShotInfo()
    {
        if (uiTutorialInGame != null) uiTutorialInGame!.HideShotInfoUI();
    }

    /// <summary>The figures belong to the map: anywhere else they would lie over what there is to read.</summary>
    public void ShowShotInfo()
    {
        if (LastShot.IsShown) UITutorialInGameControl.ShowShotInfoUI();
    }

    public void ClearTargetAttachData() => (TargetAttachObject, TargetAreaType) = (null, "");

    /// <summary>A new scene begins with nothing of the last one.</summary>
    void ForgetScene()
    {
        Notes.Clear();
        ClearTargetAttachData();
        (LastShot, WayToHole) = (new LastShotTrail(), new WayToHole());
    }

    public void LateUpdate()
    {
        if (TargetAttachObject is not { } follower || Target.Instance is null) return;
        CGauge gauge = CGauge.Instance;
        float radius = TargetAreaType == "NICE" ? gauge.m_fControlZoneRadius : gauge.m_fPerfectZoneRadius;
        follower.Transform.Position = Target.PinPosition;
        follower.Transform.LocalScale = new Vector3((radius + AroundArea) * 2f);
    }
}
