namespace Plumefrolic;

/// <summary>When the player has finished all current lessons, this window offers to repeat them or to train.</summary>
public sealed class UI_TrainingEntrance : UIPopupBase
{
    public void OnClickLesson() => OpenMenu(eMENU_MODE.TUTORIAL_TIP_MODE);

    public void OnClickTraining() => OpenMenu(eMENU_MODE.TRAINING_MODE);

    void OpenMenu(eMENU_MODE menu)
    {
        OnClose();
        if (Windows.CurrentMenu != menu) Windows.EnterMenu(menu);
    }
}
