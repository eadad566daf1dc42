namespace Plumefrolic;

/// <summary>A player who has learned all that there is for now chooses how to go on: lessons once more, or training.</summary>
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
