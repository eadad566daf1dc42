/*
 * Marks training tasks as done in the account on the server, and takes the first prize for their
 * stars without playing a round. Run must change the account before it returns to the lobby, and
 * checks both the gold and the prize's own mark.
 */
using NetMessage;
using static Plumefrolic.Pilot.PlayerMoney;

namespace Plumefrolic.Pilot;

/// <summary>Enters the training with some stars, and takes their rewards.</summary>
sealed class TrainingStars : Scenario
{
    const int FirstTaskId = 31, StarCount = 4;

    public override string Name => "stars";

    public override string Summary => "the first prize for the stars of a training course";

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.ChangeAccount(static account =>
        {
            // Range takes a start and a count, so 31 and 4 give the tasks 31, 32, 33 and 34.
            foreach (int task in Enumerable.Range(FirstTaskId, StarCount)) Server.ActTasks.MarkDone(account, task);
        });
        // The lobby is entered again so that the client learns of the tasks, which were changed
        // behind its back.
        CommonSteps.ReturnToLobby(pilot);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TRAINING_MODE);
        TaskRound.WaitForMenu<UI_Training>(pilot, "ready");
        uint goldBefore = Gold;
        pilot.Tap("Prize1/OnClick");
        pilot.WaitUntil("the prize is paid", () => Gold > goldBefore);
        pilot.WaitSeconds(1.5f);
        UIWindowManager.Instance!.GetPopup<UI_RewardPopup>()!.OnClose();
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("taken");
        if (TrainingManager.Instance.GetPrizes(1)!.rewardReceived != 1) throw new PilotException("The prize can be taken again.");
        return $"{Gold - goldBefore} gold for {StarCount} stars";
    }
}
