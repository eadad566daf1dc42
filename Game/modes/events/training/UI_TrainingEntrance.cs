namespace Plumefrolic;

/// <summary>When the player has finished all current lessons, this window offers to repeat them or to train.</summary>
public sealed class UI_TrainingEntrance : UIPopupBase
{
    public void OnClickLesson() => Go(eMENU_MODE.TUTORIAL_TIP_MODE);

    public void OnClickTraining() => Go(eMENU_MODE.TRAINING_MODE);

    void Go(eMENU_MODE menu)
    {
        OnClose();
        if (Windows.CurrentMenu != menu) Windows.EnterMenu(menu);
    }
}
