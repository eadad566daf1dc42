using NetMessage;
using static Plumefrolic.Pilot.Purse;

namespace Plumefrolic.Pilot;

/// <summary>Enters the training with some stars, and takes their rewards.</summary>
sealed class TrainingStars : Scenario
{
    const int FirstTask = 31, Stars = 4;

    public override string Name => "stars";

    public override string Summary => "the first prize for the stars of a training course";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.ChangeAccount(static account =>
        {
            foreach (int task in Enumerable.Range(FirstTask, Stars)) Server.ActTasks.MarkDone(account, task);
        });
        Newcomer.ReturnToLobby(pilot);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TRAINING_MODE);
        StageRound.WaitForMenu<UI_Training>(pilot, "ready");
        uint before = Gold;
        pilot.Tap("Prize1/OnClick");
        pilot.Until("the prize is paid", () => Gold > before);
        pilot.Seconds(1.5f);
        UIWindowManager.Instance!.GetPopup<UI_RewardPopup>()!.OnClose();
        pilot.Seconds(0.6f);
        pilot.Picture("taken");
        if (TrainingManager.Instance.GetPrizes(1)!.rewardReceived != 1) throw new PilotFault("The prize can be taken again.");
        return $"{Gold - before} gold for {Stars} stars";
    }
}
