/*
 * Contract for a clickable object: subscribe to Clicked, or call Click.
 */
namespace Utils.Core;

public interface IButtonClick
{
    event Action Clicked;
    void Click();
}
