namespace Plumefrolic;

/// <summary>A page of a profile that shows one golfer at a time. Choosing another golfer also changes the other pages.</summary>
public abstract class UIProfileGolferPage : Component
{
    Action<ProfileGolfer> onChosen;

    protected ProfileView Profile { get; private set; }

    public void Init(ProfileView newView, ProfileGolfer golfer, Action<ProfileGolfer> callback)
    {
        (Profile, onChosen) = (newView, callback);
        Show(golfer);
    }

    protected void Choose(ProfileGolfer golfer)
    {
        Show(golfer);
        onChosen(golfer);
    }

    protected abstract void Show(ProfileGolfer golfer);
}
