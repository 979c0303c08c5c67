using Tollmire;
using Tollmire.Host;
using Tollmire.Host.Desktop;

string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
using var host = new DesktopHost(AssetFolder.Find(), Path.Combine(home, "tollmire"));
_ = new gameSystem(host);
