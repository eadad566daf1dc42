namespace Plumefrolic.Tests;

public sealed class StateMgrTests
{
    static readonly List<string> Events = [];

    class RecordedState : State
    {
        public override void OnEnter(State? oldState) => Events.Add($"{this} after {oldState}");

        public override void OnExit(State? newState) => Events.Add($"{this} before {newState}");
    }

    sealed class Walk : RecordedState;

    sealed class Run : RecordedState
    {
        public Run() => mCheckSame = false;
    }

    sealed class Mover : StateMgr
    {
        protected override void OnStateChange(State? state) => Events.Add($"now {state}");
    }

    [Fact]
    public void Changes_report_the_old_state_the_new_one_and_the_machine()
    {
        Events.Clear();
        var mover = new Mover();
        mover.AddState(new Walk(), makeCurrent: true);
        mover.AddState(new Run(), makeCurrent: true);
        mover.ChangeState("Walk");
        mover.ChangeState("Run");
        mover.ChangeState("Run");
        mover.ChangeState("Fly");
        mover.ChangeState("Walk");

        Assert.Equal(
            ["Walk after ", "now Walk", "Walk before Run", "Run after Walk", "now Run", "Run before Run", "Run after Run", "now Run",
                "Run before ", "now ", "Walk after ", "now Walk"], Events);
    }
}
