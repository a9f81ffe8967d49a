namespace Grimwall;

/// <summary>The texts and callbacks of a question. Empty button texts keep the default captions.</summary>
public readonly record struct ParametersQuestion(
    string Title,
    string Message,
    string YesText,
    string NoText,
    Action? OnYes,
    Action? OnNo,
    bool IsMessage
);
