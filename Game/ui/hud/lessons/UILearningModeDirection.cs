namespace Plumefrolic;

/// <summary>The lesson's emblem. It appears before the first tee shot and at the end, and disappears by itself.</summary>
public sealed class UILearningModeDirection : UIGameModeDirectionBase
{
    public AnimationStatePlayer m_animationPlayer;
    public Image m_EmblemImg;
    public Q4Text m_EmblemName;

    public enum eUIState
    {
        TEEOFF = 0,
        FINISH = 1,
        MAX = 2,
    }

    /// <summary>Not shown when a player returns to a lesson that has already started.</summary>
    public override bool IsActive
    {
        get => Object.Active;
        set
        {
            LearningModeTable? lesson = value && CPlayerManager.MyPlayerInstance()?.IsFirstShot() == true ? Tricks.CurrentModeTable : null;
            Object.Active = lesson is not null;
            if (lesson is not null) SetUIState(eUIState.TEEOFF, lesson.emblem_Img, lesson.emblem_Name, finishCallback: null);
        }
    }

    public void Finish(LearningModeTable lesson, Action finishCallback)
    {
        Object.Active = true;
        SetUIState(eUIState.FINISH, lesson.emblem_Img, lesson.emblem_Name, finishCallback);
    }

    /// <param name="finishCallback">Called when the emblem has disappeared.</param>
    public void SetUIState(eUIState state, string emblemImgName, [TextKey] string emblemName, Action? finishCallback)
    {
        UIUtil.ShowPicture(emblemImgName, m_EmblemImg);
        m_EmblemName.TextKey = emblemName;
        m_animationPlayer.PlayAnimation(state == eUIState.TEEOFF ? "UI_Ingame_Family_Open" : "UI_Ingame_Family_Close", finishCallback: () =>
        {
            IsActive = false;
            finishCallback?.Invoke();
        });
    }
}
