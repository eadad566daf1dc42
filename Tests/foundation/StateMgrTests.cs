namespace Plumefrolic.Tests;

public sealed class StateMgrTests
{
    static readonly List<string> Told = [];

    class Noted : State
    {
        public override void OnEnter(State? oldState) => Told.Add($"{this} after {oldState}");

        public override void OnExit(State? newState) => Told.Add($"{this} before {newState}");
    }

    sealed class Walk : Noted;

    sealed class Run : Noted
    {
        public Run() => mCheckSame = false;
    }

    sealed class Mover : StateMgr
    {
        protected override void OnStateChange(State? state) => Told.Add($"now {state}");
    }

    [Fact]
    public void Changes_report_the_old_state_the_new_one_and_the_machine()
    {
        Told.Clear();
        var mover = new Mover();
        mover.AddState(new Walk(), excute: true);
        mover.AddState(new Run(), excute: true);
        mover.ChangeState("Walk");
        mover.ChangeState("Run");
        mover.ChangeState("Run");
        mover.ChangeState("Fly");
        mover.ChangeState("Walk");

        Assert.Equal(
            ["Walk after ", "now Walk", "Walk before Run", "Run after Walk", "now Run", "Run before Run", "Run after Run", "now Run",
                "Run before ", "now ", "Walk after ", "now Walk"], Told);
    }
}
