using Engine;

Tasks.Enter();
Screen.Open("Gallery", 1280, 720);
UiGallery.Controls();
Console.WriteLine("Ready");
while (!App.IsQuitting) { Loop.Frame(1 / 60f); if (Raylib_cs.Raylib.WindowShouldClose()) App.Quit(); }
