namespace Plumefrolic;

/// <summary>The preview of a task. Its missions and special rules are dropped if the window closes without starting the round.</summary>
public abstract class TaskPreviewPopup : RoundPreviewPopup
{
    /// <summary>Whether the round has been requested.</summary>
    protected bool IsStarting { get; private set; }

    protected override bool IsCalm => SpecialRules.IsCalm;

    protected abstract InGameMissionData? MainMission { get; }

    /// <summary>The main mission may recommend a different distance.</summary>
    protected override int GetRecommendedDrive(Hole hole) =>
        MainMission?.recommandedDistance is > 0 and var recommended ? recommended : base.GetRecommendedDrive(hole);

    /// <param name="onRefused">Called if the round doesn't start, so that the player can try again.</param>
    protected void RequestRound(eSINGLE_GAME_MODE mode, Action onRefused)
    {
        IsStarting = true;
        PlayQuests.StartIngame(mode).AwaitWithButtonDisabled(normalStartButton, () =>
        {
            IsStarting = false;
            if (this != null) onRefused();
        });
    }

    /// <summary>A touch beside the window doesn't close it.</summary>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        EnableBackgroundClose = false;
    }

    public override void OnExit()
    {
        if (!IsStarting) PlayQuests.ResetCurrentPlayQuest();
        base.OnExit();
    }
}
