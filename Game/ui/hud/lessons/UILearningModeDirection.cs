namespace Plumefrolic;

/// <summary>The lesson's emblem. It comes with the first tee shot and at the finish, and leaves by itself.</summary>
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

    /// <summary>A player who comes back to a lesson that has begun knows which it is.</summary>
    public override bool IsActive
    {
        get => Object.Active;
        set
        {
            LearningModeTable? begun = value && CPlayerManager.MyPlayerInstance()?.IsFirstShot() == true ? Tricks.CurrentModeTable : null;
            Object.Active = begun is not null;
            if (begun is not null) SetUIState(eUIState.TEEOFF, begun.emblem_Img, begun.emblem_Name, finishCallback: null);
        }
    }

    public void Finish(LearningModeTable lesson, Action finishCallback)
    {
        Object.Active = true;
        SetUIState(eUIState.FINISH, lesson.emblem_Img, lesson.emblem_Name, finishCallback);
    }

    /// <param name="finishCallback">Runs when the emblem has left.</param>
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
