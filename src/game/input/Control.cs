namespace Tollmire.Input;

/// <summary>What keys and buttons of the gamepad are for. data/keys.txt says which of them, and what they are called.</summary>
public enum Control
{
    // A cabinet's controller has these, too. The last directions are followed by the actions of the system save, in its order.
    Up, Right, Down, Left, Confirm, Back, Menu, Map, Save, FirstButton, OtherHero,

    /// <summary>Goes back; where there is nothing to go back from it opens the menu, and else asks whether to leave.</summary>
    Escape,
    Heal, Wait, PageBefore, NextPage, FullScreen,
}
