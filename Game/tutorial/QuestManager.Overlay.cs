using System.Numerics;

namespace Plumefrolic;

/// <content>What a running lesson shows on the screen and on the course, and what it remembers.</content>
public sealed partial class QuestManager
{
    /// <summary>Makes the mark wider than the area itself, so that its edge is visible.</summary>
    const float MarkMargin = 0.6f;

    UITutorialInGameControl? uiTutorialInGame;

    /// <summary>Values that steps pass on to later steps of the same run.</summary>
    public Dictionary<string, string> RunNotes { get; } = [];

    public LastShotTrail LastShot { get; private set; } = new();

    public HoleArrow HoleArrow { get; private set; } = new();

    /// <summary>The mark that follows the aim.</summary>
    public SceneObject? TargetAttachObject { get; set; }

    /// <summary>NICE for the area of a nice shot, anything else for that of a perfect one.</summary>
    public string TargetAreaType { get; set; } = "";

    /// <summary>Whether somebody is explaining something in the upper half of the screen.</summary>
    public bool IsSpeaking => uiTutorialInGame != null && uiTutorialInGame.IsSpeaking;

    /// <summary>The distance from the top of the screen to the lower edge of the explanation in a round; 0 if there is none.</summary>
    public float SpeechDepth => IsSpeaking ? uiTutorialInGame!.SpeechDepth : 0f;

    /// <summary>Whether no other window covers the guide.</summary>
    public bool IsUncovered => uiTutorialInGame == null || uiTutorialInGame.IsUncovered;

    /// <summary>
    /// The overlay, which is created on first use. It has its own canvas, so that it receives clicks even while a lesson locks the screen.
    /// </summary>
    public UITutorialInGameControl UITutorialInGameControl
    {
        get
        {
            if (uiTutorialInGame != null) return uiTutorialInGame!;
            Transform root = UIManager.Instance!.UIRootTransform;
            SceneObject newObject = CEngine.ShowPrefabUI(root, "UI_Tutorial_InGame", PathData.UI_PREFAB_PATH, setactive: true)!;
            return uiTutorialInGame = newObject.Get<UITutorialInGameControl>()!;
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

    /// <summary>Shows the figures of the last shot. They are only for the map, because they would cover texts anywhere else.</summary>
    public void ShowShotInfo()
    {
        if (LastShot.IsShown) UITutorialInGameControl.ShowShotInfoUI();
    }

    public void ClearTargetAttachData() => (TargetAttachObject, TargetAreaType) = (null, "");

    /// <summary>Clears everything for a new scene.</summary>
    void ResetScene()
    {
        RunNotes.Clear();
        ClearTargetAttachData();
        (LastShot, HoleArrow) = (new LastShotTrail(), new HoleArrow());
    }

    public void LateUpdate()
    {
        if (TargetAttachObject is not { } mark || Target.Instance is null) return;
        CGauge gauge = CGauge.Instance;
        float radius = TargetAreaType == "NICE" ? gauge.m_fControlZoneRadius : gauge.m_fPerfectZoneRadius;
        mark.Transform.Position = Target.AimPosition;
        mark.Transform.LocalScale = new Vector3((radius + MarkMargin) * 2f);
    }
}
