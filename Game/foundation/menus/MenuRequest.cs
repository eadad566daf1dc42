namespace Plumefrolic;

/// <summary>A wish to open another menu, in the form in which the event bus carries it.</summary>
readonly record struct MenuRequest(MessageParam[] Parameters)
{
    const int BagPlace = 1, ShortCutPlace = 6, TabPlace = 7;

    /// <summary>A change without a fade, for menus that open in place of the one that was wanted.</summary>
    public static MenuRequest To(eMENU_MODE menu, Metadata bag) => new([new(menu), new(bag), new(false), new(false), new(true), new(0.2f)]);

    public eMENU_MODE Menu => At(0) is eMENU_MODE menu ? menu : eMENU_MODE.DEFAULT;

    public Metadata? Bag => At(BagPlace) as Metadata;

    /// <summary>The player comes from afar, not through the menu above.</summary>
    public bool IsShortCut => At(ShortCutPlace) is true;

    public string ShortcutTab => At(TabPlace) as string ?? "";

    object? At(int place) => place < Parameters.Length ? Parameters[place].m_ParamObject : null;

    /// <summary>Gives the menu something more to know; what it was given before stays.</summary>
    public void Add(string key, object? value)
    {
        if (Bag is not { } bag) Parameters[BagPlace] = new MessageParam(bag = []);
        bag.Add(key, value);
    }
}
